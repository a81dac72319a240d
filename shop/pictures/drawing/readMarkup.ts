/*
 * Turns the HTML of a text into paragraphs made of runs that each carry their complete look. It
 * walks once over tags and words, keeping a stack of looks: an opening tag adds one that inherits
 * from the top, a closing tag takes it off, and words get whatever is on top.
 */
import { decodeHTML } from 'entities';

/** Words of one look. */
export interface Run {
  words: string;
  font: string;
  /** Points. */
  size: number;
  color: string;
  /** Per cent of what the typeface needs. */
  lineHeight: number;
  bold: boolean;
  italic: boolean;
  underline: boolean;
}

export interface Paragraph {
  align: string;
  runs: Run[];
}

type Look = Omit<Run, 'words'> & { align: string };

const PLAIN: Look = {
  font: 'OpenSans-Regular',
  size: 12,
  color: '#000000',
  lineHeight: 100,
  bold: false,
  italic: false,
  underline: false,
  align: 'center',
};

function readStyle(tag: string): Partial<Look> {
  const style = /style="([^"]*)"/.exec(tag)?.[1] ?? '';
  const look: Partial<Look> = {};
  for (const declaration of style.split(';')) {
    // Splits at the first colon only, so a value may contain more of them.
    const [name = '', value = ''] = declaration.split(/:(.*)/s).map((part) => part.trim());
    const number = Number.parseFloat(value);
    if (name === 'font-family') look.font = (value.split(',')[0] ?? '').replace(/['"]/g, '').trim();
    else if (name === 'font-size' && number > 0) look.size = number;
    else if (name === 'color' && /^#[0-9a-f]{3,8}$/i.test(value)) look.color = value;
    else if (name === 'line-height' && number > 0) {
      // Both ways of writing end up as per cent: '120%' and '1.2' give 120.
      look.lineHeight = value.endsWith('%') ? number : number * 100;
    } else if (name === 'text-align') look.align = value;
    else if (name === 'text-decoration') look.underline = value.includes('underline');
  }
  // Holds only what the style sets, so that spreading it leaves the rest inherited.
  return look;
}

const EMPHASIS: Record<string, Partial<Look>> = {
  strong: { bold: true },
  b: { bold: true },
  em: { italic: true },
  i: { italic: true },
  u: { underline: true },
};

/** Texts come as the editors write them: one block, with a paragraph for each line. */
export function readMarkup(markup: string): Paragraph[] {
  const paragraphs: Paragraph[] = [];
  const looks: { name: string; look: Look }[] = [];
  const now = () => looks.at(-1)?.look ?? PLAIN;
  for (const [piece, closes, name = ''] of markup.matchAll(/<(\/?)([a-z]+)[^>]*>|[^<]+/gi)) {
    const tag = name.toLowerCase();
    if (closes) {
      // Closes everything opened since the matching tag, even if left unclosed; a closing tag
      // without a partner changes nothing.
      const opened = looks.findLastIndex((look) => look.name === tag);
      if (opened >= 0) looks.length = opened;
    } else if (tag === 'br') {
      // Has no closing tag, so it must not go on the stack.
      paragraphs.push({ align: now().align, runs: [] });
    } else if (tag) {
      // Later wins: the inherited look, then what the tag means, then its own style.
      const look = { ...now(), ...EMPHASIS[tag], ...readStyle(piece) };
      looks.push({ name: tag, look });
      if (tag === 'p') paragraphs.push({ align: look.align, runs: [] });
      // An empty line is as high as its look says.
      else if (tag === 'span') paragraphs.at(-1)?.runs.push({ ...look, words: '' });
    } else if (!/^\s*\n\s*$/.test(piece)) {
      if (paragraphs.length === 0) paragraphs.push({ align: now().align, runs: [] });
      // Entities are decoded only after the tags were told apart, so an escaped `<` stays a
      // character.
      paragraphs.at(-1)?.runs.push({ ...now(), words: decodeHTML(piece) });
    }
  }
  return paragraphs;
}
