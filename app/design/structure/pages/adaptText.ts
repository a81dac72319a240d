import type { Size, TextFrameSettings } from '../record/DesignStructure';
import { getChosen } from '../record/records';
import { getTextHeight, hasBrokenWord } from './getTextHeight';

/*
 * A page makes texts smaller, darker or lighter, or moves them, so that they can be read. It remembers what
 * they were like, for a page that has room for that. A change by the customer ends this: the text then no
 * longer has the value that it was given.
 */

/** Gives a text another colour than the chosen one. */
export function recolorText(text: TextFrameSettings, to?: string): TextFrameSettings {
  const from = getChosen(text.adapted?.color, text.color);
  return to === text.color
    ? text
    : { ...text, color: to, adapted: { ...text.adapted, color: { from, to } } };
}

/** Gives a text the largest size, up to the chosen one, that fits into the room and breaks no word. */
export function resizeText(text: TextFrameSettings, room: Size, smallest: number) {
  const from = getChosen(text.adapted?.fontSize, text.fontSize) ?? 0;
  let to = from;
  const isTooLarge = (sized: TextFrameSettings) =>
    getTextHeight(sized, room.width) > room.height || hasBrokenWord(sized, room.width);
  while (to > smallest && isTooLarge({ ...text, fontSize: to })) to -= 1;
  return to === (text.fontSize ?? 0)
    ? text
    : { ...text, fontSize: to, adapted: { ...text.adapted, fontSize: { from, to } } };
}
