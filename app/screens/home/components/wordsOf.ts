import { scale } from '../../../common/designSystem/scale';

/**
 * The size of a tile's words. They don't grow with a tablet: it shows two tiles side by side, each
 * as wide as on a phone.
 */
export function wordsOf(size: number) {
  const fontSize = Math.min(scale(size), size * 1.1);
  return { fontSize, lineHeight: Math.round(fontSize * 1.3) };
}
