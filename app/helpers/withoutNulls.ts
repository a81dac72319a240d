const saysNothing = (value: unknown) =>
  value === null || (typeof value === 'object' && Object.keys(value as object).length === 0);

/**
 * Deletes all fields of a response that are null, at any depth. Then default values apply, as they do to
 * missing fields. Empty entries of lists go, too.
 */
export function withoutNulls<Value>(value: Value): Value {
  for (const [field, each] of Object.entries(value ?? {})) {
    if (each !== null) typeof each === 'object' && withoutNulls(each);
    else if (!Array.isArray(value)) delete (value as Record<string, unknown>)[field];
  }
  if (Array.isArray(value) && value.some(saysNothing)) {
    value.splice(0, value.length, ...value.filter((entry) => !saysNothing(entry)));
  }
  return value;
}
