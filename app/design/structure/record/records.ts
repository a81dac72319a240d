import type { Adapted } from './DesignStructure';

/** Lays fields over a record. The same record comes back when they hold nothing new. */
export function withFields<R extends object>(record: R, fields: Partial<R>): R {
  for (const field in fields) {
    if (record[field] !== fields[field]) return { ...record, ...fields };
  }
  return record;
}

/** The list with another item at that place; the same list when the item stood there already. */
export const replaceAt = <T>(list: T[], index: number, item: T) =>
  list[index] === item ? list : list.map((old, at) => (at === index ? item : old));

/** Changes the items that `change` answers anew. The same list comes back when it is none. */
export function mapChanged<T>(list: T[], change: (item: T, index: number) => T) {
  const changed = list.map(change);
  return changed.every((item, index) => item === list[index]) ? list : changed;
}

/** Returns the value that the customer chose, unless the adapted one has been changed since. */
export const getChosen = <T>(adapted: Adapted<T> | undefined, now: T): T =>
  adapted?.to === now ? adapted.from : now;

/** What another version of a record has anew. */
export const getChangedFields = <R extends object>(before: R, after: R) =>
  Object.fromEntries(
    Object.entries(after).filter(([field, value]) => value !== before[field as keyof R]),
  ) as Partial<R>;
