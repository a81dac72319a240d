/*
 * Works out the settings of a text that is added to a page. Where texts stand already, getLook
 * takes their most used typeface and colour and their largest size. On a page without texts, a
 * cover takes the cover defaults, and other pages take the caller's size and colour.
 */
import { tr } from '../../../localisation/tr';
import type { PageRecord, TextFrameSettings } from '../record/DesignStructure';
import { DEFAULT_FONT_COLOR, getCoverTextFrameSettings } from '../record/textDefaults';

/** The most frequent value; on a tie, the one that comes first. */
function mostUsed<T>(values: T[]) {
  // A Map keeps the order in which its keys came, so the search meets the earliest of tied values
  // first: a, b, b, a gives a.
  const counts = new Map<T, number>();
  for (const value of values) counts.set(value, (counts.get(value) ?? 0) + 1);
  const most = Math.max(...counts.values());
  return [...counts].find(([, count]) => count === most)?.[0];
}

function getLook(
  texts: TextFrameSettings[],
  isCover: boolean,
  fontSize: number | undefined,
  color: string,
) {
  if (texts.length > 0) {
    // Sorted as a copy, since sort would reorder the page's own texts. In this order, a tie
    // between colours goes to the larger text.
    const largestFirst = [...texts].sort((a, b) => (b.fontSize ?? 0) - (a.fontSize ?? 0));
    return {
      fontFamily: mostUsed(texts.map((text) => text.fontFamily)),
      fontSize: Math.max(largestFirst[0]?.fontSize ?? 0, fontSize ?? 0),
      color: mostUsed(largestFirst.map((text) => text.color)),
    };
  }
  const cover = getCoverTextFrameSettings();
  return isCover
    ? { fontFamily: cover.fontFamily, fontSize: cover.fontSize, color: cover.color }
    : { fontFamily: cover.fontFamily, fontSize, color };
}

/** A new text takes its look from those that stand on the page. */
export function getNewTextFrameSettings(
  page?: Pick<PageRecord, 'frameTextMap'> | null,
  isCover = false,
  fontSize?: number,
  color = DEFAULT_FONT_COLOR,
): TextFrameSettings | undefined {
  if (!page) return undefined;
  const content = tr('editor.new_text_box_text');
  return {
    content,
    defaultContent: content,
    ...getLook(page.frameTextMap ?? [], isCover, fontSize, color),
    fixedWidth: isCover,
    foil: false,
    lineHeight: 100,
    horizontalAlignment: 'center',
    rotationAngle: 0,
    defaultSettings: true,
    hasLocationMark: false,
    textFormatting: [],
  };
}
