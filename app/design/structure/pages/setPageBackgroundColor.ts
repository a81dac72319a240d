/*
 * Gives a page its background colour and swaps black and white texts that would be lost on it.
 */
import type { PageRecord } from '../record/DesignStructure';
import { hasFullLayout } from '../record/frames';
import { getChosen, mapChanged, withFields } from '../record/records';
import { BLACK_COLOR, WHITE_COLOR } from '../record/textDefaults';
import { recolorText } from './adaptText';

const CONTRASTS: { [color: string]: string } = {
  [WHITE_COLOR]: BLACK_COLOR,
  [BLACK_COLOR]: WHITE_COLOR,
};

/** Colours the page, and the texts that would vanish on it. Over a full photo they stay as is. */
export function setPageBackgroundColor(page: PageRecord, backgroundColor?: string | null) {
  if (!page || !backgroundColor) return page;
  // Undefined for any colour but pure black and white, and the texts are then left alone.
  const contrast = CONTRASTS[backgroundColor];
  const frameTextMap =
    contrast && page.frameTextMap
      ? mapChanged(page.frameTextMap, (text) => {
          // Starts from the colour before the page's own change: black text turned white on black
          // returns to black on white.
          const chosen = getChosen(text.adapted?.color, text.color);
          const isLost = chosen === backgroundColor && !hasFullLayout(page);
          return recolorText(text, isLost ? contrast : chosen);
        })
      : page.frameTextMap;
  return withFields(page, { backgroundColor, frameTextMap });
}
