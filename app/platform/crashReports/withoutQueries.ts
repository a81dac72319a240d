/** What follows the "?" or "#" of an address, with or without a host; also where it stands alone. */
const QUERY = /(^(?=\?)|\/[^\s?#"'<>]*)[?#][^\s"'<>]*/g;

const isPlain = (value: unknown): value is object =>
  typeof value === 'object' &&
  value !== null &&
  [Object.prototype, null].includes(Object.getPrototypeOf(value));

/** A copy in which no address has its query: the tokens of photo services stand there. */
export function withoutQueries<T>(value: T): T;
export function withoutQueries(value: unknown): unknown {
  if (typeof value === 'string') return value.replace(QUERY, '$1');
  if (Array.isArray(value)) return value.map((item) => withoutQueries(item));
  if (!isPlain(value)) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, each]) => [key, withoutQueries(each)]),
  );
}
