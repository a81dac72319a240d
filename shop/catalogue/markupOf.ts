/** A text with one look. */
export interface StyledText {
  text: string;
  font: string;
  /** Points. */
  size: number;
  color: string;
  align: string;
  /** Percent. */
  lineHeight: number;
  bold?: boolean;
  italic?: boolean;
  underline?: boolean;
}

/**
 * All four are replaced in one pass, so the ampersand of a fresh "&lt;" is not escaped again.
 */
const ESCAPES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };
const escapeText = (words: string) =>
  words.replace(/[&<>"]/g, (letter) => ESCAPES[letter] as string);

/** Styled text as the editors write and read it: one paragraph a line. */
export function markupOf({
  text,
  font,
  size,
  color,
  align,
  lineHeight,
  bold,
  italic,
  underline,
}: StyledText): string {
  const type = `font-family: ${font}, Arial; font-size: ${size}pt; color: ${color}`;
  // An empty line still becomes a paragraph with an empty span, which keeps blank lines in the
  // text.
  const lines = text.split('\n').map((line) => {
    // The wrapping goes from the inside out: with all three looks set, strong holds em, em holds
    // u, and u holds the span.
    let words = `<span style="${type}; line-height: ${lineHeight}%">${escapeText(line)}</span>`;
    if (underline) words = `<u>${words}</u>`;
    if (italic) words = `<em>${words}</em>`;
    if (bold) words = `<strong>${words}</strong>`;
    return `<p style="text-align: ${align}">${words}</p>`;
  });
  return `<div style="${type}; text-align: ${align}; line-height: ${lineHeight}%">${lines.join('')}</div>`;
}
