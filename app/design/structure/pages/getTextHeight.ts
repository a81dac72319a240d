import type { TextFrameSettings } from '../record/DesignStructure';

const MM_PER_POINT = 0.3528;
/** Of the letters' size. Some typefaces need a little less. */
const LINE = 1.37;

/** Of the letters' size, in the typeface that titles begin with. */
const WIDTHS: [letters: RegExp, width: number][] = [
  [/[\s.,:;'!|ijlIJ]/, 0.26],
  [/[ftr()[\]"-]/, 0.37],
  [/[ckszvxyFLS]/, 0.51],
  [/[DGHNOQUw]/, 0.75],
  [/[mMWÆŒ@%]/, 0.92],
];
const USUAL_WIDTH = 0.61;

const lengthOf = (text: string) =>
  [...text].reduce(
    (sum, letter) => sum + (WIDTHS.find(([letters]) => letters.test(letter))?.[1] ?? USUAL_WIDTH),
    0,
  );

function countLines(paragraph: string, room: number) {
  let lines = 1;
  let used = 0;
  for (const word of paragraph.split(' ')) {
    const length = lengthOf(word);
    if (used > 0 && used + lengthOf(' ') + length > room) {
      lines += 1;
      used = 0;
    }
    used += length + (used > 0 ? lengthOf(' ') : 0);
    // A word that is longer than a line goes on in the next.
    for (; used > room; used -= room) lines += 1;
  }
  return lines;
}

/** Whether a word is longer than a line of this width, in millimetres. */
export const hasBrokenWord = ({ content = '', fontSize = 0 }: TextFrameSettings, width: number) =>
  content.split(/\s/).some((word) => lengthOf(word) * fontSize * MM_PER_POINT > width);

/** Millimetres that a text needs in a frame of this width, for texts that no screen has measured. */
export function getTextHeight(
  { content, fontSize = 0, lineHeight = 100 }: TextFrameSettings,
  width: number,
) {
  const size = fontSize * MM_PER_POINT;
  if (!content?.trim() || !(size > 0 && width > size)) return 0;
  const lines = content
    .split('\n')
    .reduce((sum, paragraph) => sum + countLines(paragraph, width / size), 0);
  return (lines * size * LINE * lineHeight) / 100;
}
