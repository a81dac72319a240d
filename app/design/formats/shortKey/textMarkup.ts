/*
 * Writes a text and its style as HTML and reads both back with regular expressions.
 * `wrapPlainText` is the one writer; `unwrapFormattedText` recovers the lines, and the other
 * readers each pick one setting out of the tags. The readers rely on details of the writer, such
 * as the space after a colon, the order of the styles and the escaping of the text, so both sides
 * have to change together.
 */
import { decodeHTML } from '../../../platform/decodeHTML';
import { LOCATION_ICON_DECODED_UNICODE, TEXT_FORMATTING } from '../formatConstants';

/*
 * Texts travel as markup: one block with a paragraph for each line. The shop prints from it, and
 * the readers below find the app's settings in it again.
 */

export interface TextStyle {
  fontFamily?: string;
  /** Points. */
  fontSize?: number;
  textAlign?: string;
  color?: string;
  /** Per cent, unless it is absolute. */
  lineHeight?: number;
  /**
   * Writes the line height as a bare number, without the per cent sign.
   */
  isLineHeightAbsolute?: boolean;
  /** Ends the text with the location pin. */
  hasLocationMark?: boolean;
  /** Members of `TEXT_FORMATTING`. */
  textFormatting?: readonly number[];
}

/**
 * Also serves as the sign of the pin: `hasLocationMark` looks for this name, and `stylesOf` leaves
 * out the tags that contain it.
 */
const ICON_FONT = 'fontawesome-webfont';

/**
 * The ampersand has to go first; otherwise the `&lt;` made from `<` would turn into `&amp;lt;`.
 * Quotes are escaped because values also stand inside a style attribute.
 */
const escapeText = (text: string) =>
  text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;').replace(/"/g, '&quot;');

type Styles = Record<string, string | false | undefined>;

const openTag = (name: string, styles: Styles) => {
  // Styles that are undefined or false are left out, which lets callers write a condition in place
  // of a value.
  const pairs = Object.entries(styles).flatMap(([style, value]) =>
    typeof value === 'string' ? `${style}: ${escapeText(value)}` : [],
  );
  return `<${name} style="${pairs.join('; ')}">`;
};

const LOCATION_MARK = `${openTag('span', {
  'font-family': ICON_FONT,
  'font-size': '9pt',
  'font-style': 'normal',
  color: '#686868',
})}&nbsp;${LOCATION_ICON_DECODED_UNICODE}</span>`;

/**
 * The pair `\r\n` is tried first, so it counts as one break. An empty text gives no lines at all,
 * where `split` would give one empty line.
 */
const splitLines = (text: string) => (text === '' ? [] : text.split(/\r\n|[\r\n\u2028\u2029]/));

export function wrapPlainText(text: string, style: TextStyle): string {
  const { fontFamily, fontSize, lineHeight, textAlign, color, textFormatting = [] } = style;
  const has = (formatting: TEXT_FORMATTING) => textFormatting.includes(formatting);
  const font = { 'font-family': `${fontFamily}, Arial`, 'font-size': `${fontSize}pt`, color };
  const lines = {
    'line-height': style.isLineHeightAbsolute ? String(lineHeight) : `${lineHeight}%`,
  };

  // `line-height` follows the font size, so the size ends with the semicolon that `getFontSize`
  // needs.
  const run = openTag('span', {
    ...font,
    ...lines,
    'text-decoration': has(TEXT_FORMATTING.UNDERLINE) && 'underline',
  });
  const emphasis = [
    ...(has(TEXT_FORMATTING.BOLD) ? ['strong'] : []),
    ...(has(TEXT_FORMATTING.ITALIC) ? ['em'] : []),
  ];
  const start = emphasis.map((name) => `<${name}>`).join('') + run;
  // Closes in reverse order, so bold and italic together give
  // `<strong><em><span>…</span></em></strong>`.
  const end = `</span>${emphasis
    .map((name) => `</${name}>`)
    .reverse()
    .join('')}`;

  const paragraphs = splitLines(text).map((line, index, all) => {
    // The pin follows the last line and stands outside the run, so bold, italic and underline
    // don't enclose it.
    const mark = style.hasLocationMark && index === all.length - 1 ? LOCATION_MARK : '';
    const paragraph = openTag('p', { 'text-align': textAlign });
    return `${paragraph}${start}${escapeText(line)}${end}${mark}</p>`;
  });
  const block = openTag('div', { ...font, 'text-align': textAlign, ...lines });
  return `${block}${paragraphs.join('')}</div>`;
}

type Markup = string | null | undefined;

/**
 * Works on escaped text, where a `<` that the customer typed is `&lt;` and so isn't taken for the
 * start of a tag.
 */
export const stripTags = (markup: Markup) => (markup ?? '').replace(/<[^>]*>/g, '');

/** The plain text, line by line. */
export const unwrapFormattedText = (markup: Markup) =>
  ((markup ?? '').match(/<p.*?<\/p>/gi) ?? [])
    .map((paragraph) => paragraph.replace(/(<[^>]*awesome[^>]*>).*?(?=<\/)/, '$1'))
    .map((paragraph) => decodeHTML(stripTags(paragraph)))
    .join('\n');

/**
 * Gives undefined when there are no matches. The outer block comes first in the markup, so the
 * last match is the style closest to the text.
 */
const lastOf = <T>(matches: Iterable<T>) => [...matches].at(-1);

/** The styles of the text itself: not what it says, and not the location pin, which has its own. */
const stylesOf = (markup: Markup) =>
  ((markup ?? '').match(/<[^>]*>/g) ?? []).filter((tag) => !tag.includes(ICON_FONT)).join('');

/** Points. */
export function getFontSize(markup: Markup) {
  // Takes the first size, and just one in points that ends with a semicolon.
  const size = /font-size:\s*([\d.]+)pt;/.exec(stylesOf(markup))?.[1];
  return size === undefined ? null : Number.parseFloat(size);
}

export const getFontColor = (markup: Markup) =>
  lastOf(stylesOf(markup).matchAll(/color:\s*(#[\da-f]{3,6})/gi))?.[1] ?? null;

/**
 * Stops at the first comma, so "Lora-Regular, Arial" gives "Lora-Regular" without the fallback
 * font.
 */
export const getFontFamily = (markup: Markup) =>
  lastOf(stylesOf(markup).matchAll(/font-family:\s([^;,]*)[^;]*;/g))?.[1]?.trim() ?? null;

/** Per cent. */
export function getLineHeight(markup: Markup) {
  // `parseInt` drops the per cent sign, so "120%" gives 120. A missing style or a word such as
  // "normal" gives NaN and so null.
  const height = Number.parseInt(/line-height:\s([^;]*)/.exec(stylesOf(markup))?.[1] ?? '', 10);
  return Number.isNaN(height) ? null : height;
}

export function getTextFormatting(markup: Markup): TEXT_FORMATTING[] {
  // The writer puts the decoration last in its tag, with no semicolon after it, so the value may
  // also end at the closing quote.
  const decoration = lastOf(stylesOf(markup).matchAll(/text-decoration:\s([^;"]*)/g))?.[1];
  return [
    ...(/<strong.*>.*<\/strong>/.test(markup ?? '') ? [TEXT_FORMATTING.BOLD] : []),
    ...(/<em.*>.*<\/em>/.test(markup ?? '') ? [TEXT_FORMATTING.ITALIC] : []),
    ...(decoration === 'underline' ? [TEXT_FORMATTING.UNDERLINE] : []),
  ];
}

export const hasLocationMark = (markup: Markup) => !!markup?.includes(ICON_FONT);
