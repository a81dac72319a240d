/**
 * Copies the listed fields; one that the record lacks stays absent instead of undefined.
 */
export const pick = <T extends object, Field extends keyof T>(
  record: T,
  fields: readonly Field[],
) =>
  Object.fromEntries(
    fields.filter((field) => field in record).map((field) => [field, record[field]]),
  ) as Pick<T, Field>;
