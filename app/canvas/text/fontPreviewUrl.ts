/*
 * Builds the address of a picture that shows a typeface's label in black, drawn in that typeface,
 * or gives null when there is no label.
 */
import { wrapPlainText } from '../../design/formats/shortKey/textMarkup';
import { buildTextRenderUrl } from '../../services/render/fetchTextRenderUrl';

/** Where a typeface's name is drawn in that typeface. */
export function fontPreviewUrl(label: string | null | undefined, fontFamily: string) {
  if (!label) return null;
  // Starts a new word at a capital: 'OpenSans' becomes 'Open Sans'. A label without capitals is
  // used whole.
  const words = label.match(/[A-Z]+[a-z]*/g)?.join(' ') ?? label;
  const v = wrapPlainText(words, {
    fontFamily,
    fontSize: 50,
    textAlign: 'left',
    color: '#000000',
    lineHeight: 100,
  });
  return buildTextRenderUrl({ v, w: 1000, h: 1000 }, undefined, 1, 10000, 10000);
}
