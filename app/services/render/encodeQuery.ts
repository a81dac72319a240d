/** Half of an emoji, left where a text was cut; such a character cannot be encoded. */
const HALF_CHARACTERS = /\p{Surrogate}/gu;

/** `URLSearchParams` writes a blank as "+", which the renderers take for a plus sign. */
export const encodeQuery = (fields: Record<string, string | number | boolean | undefined>) =>
  Object.entries(fields)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => {
      const text = String(value).replace(HALF_CHARACTERS, '');
      return `${name}=${encodeURIComponent(text)}`;
    })
    .join('&');
