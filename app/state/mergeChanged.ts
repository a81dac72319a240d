import isEqual from 'fast-deep-equal';

/** Lays fields over a record. The very same record comes back when they say nothing new. */
export function mergeChanged<S extends object>(state: S, fields?: Partial<S>): S {
  const changed = Object.entries(fields ?? {}).filter(
    ([field, value]) => !isEqual(state[field as keyof S], value),
  );
  return changed.length === 0 ? state : { ...state, ...Object.fromEntries(changed) };
}
