/** Another company's address, or the customer's own, is said as it is written. */
const ADDRESS = /\S+@\S+|(https?:\/\/|www\.)\S+|\b[\w-]+\.(com|org|net|localhost)\b\S*/g;

const CODES = [
  // "create.rows.0", "priceForItem.0_full", "HomeTab"
  /(?<![\w.])[a-z]\w*([._]\w+)*[._][a-z0-9]\w*(?![\w.])/i,
  /(?<!\w)([A-Z][a-z]+){2,}(Tab|Screen|Button)(?!\w)/,
  /\.(png|jpe?g|webp|svg|gif|heic)\b/i,
  /#[\da-f]{6}\b/i,
  /\b(undefined|null|NaN|\[object \w+\])/,
];

/** Whether a screen reader would say a test id, a file's name, a colour's code or a mistake. */
export function isCode(said: string) {
  const words = said.replace(ADDRESS, '');
  return CODES.some((code) => code.test(words));
}
