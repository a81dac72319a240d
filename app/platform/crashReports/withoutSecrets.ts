/**
 * What follows the "?" or "#" of an address, with or without a host; also where it stands alone. Some of
 * the shop's queries are JSON. Here as below, what has no end goes to the end of its line: looking for one
 * from each beginning on would take minutes with a long text.
 */
const QUERY = /(^(?=\?)|\/[^\s?#"'<>/]*)[?#](?:\{.*\}|\{.*|[^\s"'<>]*)/g;

/** What a pressed element says, where the reporter tells which one it was. */
const LABEL = /\[(?:aria-label|alt|title)="(?:.*?"(?:\]|$)|.*)/g;

const isPlain = (value: unknown): value is object =>
  typeof value === 'object' &&
  value !== null &&
  [Object.prototype, null].includes(Object.getPrototypeOf(value));

/**
 * A copy in which no address has its query, where tokens of photo services stand, and no element its
 * label, which may be a name.
 */
export function withoutSecrets<T>(value: T): T;
export function withoutSecrets(value: unknown): unknown {
  if (typeof value === 'string') return value.replace(QUERY, '$1').replace(LABEL, '');
  if (Array.isArray(value)) return value.map((item) => withoutSecrets(item));
  if (!isPlain(value)) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, each]) => [key, withoutSecrets(each)]),
  );
}
