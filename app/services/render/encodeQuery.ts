/** A text that was cut may end in half of an emoji, which cannot be encoded. */
function encode(value: string) {
  try {
    return encodeURIComponent(value);
  } catch {
    const isWhole = (character: string) => !/^[\ud800-\udfff]$/.test(character);
    return encodeURIComponent([...value].filter(isWhole).join(''));
  }
}

/** `URLSearchParams` writes a blank as "+", which the renderers take for a plus sign. */
export const encodeQuery = (fields: Record<string, string | number | boolean | undefined>) =>
  Object.entries(fields)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}=${encode(String(value))}`)
    .join('&');
