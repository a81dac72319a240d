import { countLayoutTexts } from '../../layouts/countLayoutTexts';
import { emptyLayoutName } from '../../layouts/LayoutSchema';
import type {
  LayoutFrame,
  PageRecord,
  PageType,
  SavedLayout,
  TextFrameSettings,
} from '../record/DesignStructure';
import { getTextFrames, MAX_Z_INDEX } from '../record/frames';
import { getChosen } from '../record/records';
import { DEFAULT_FONT_COLOR, WHITE_COLOR } from '../record/textDefaults';
import { recolorText } from './adaptText';
import { saveLayout } from './savedLayouts';

/*
 * A page's texts are those of its layout, and then those that the customer added. A layout's own
 * texts go and come back with it, as the page showed them last; what was added goes with the page.
 */

type Texts = Pick<SavedLayout, 'name' | 'frameTextMap'>;

/** How many of the texts are the layout's own, counting those that the customer has removed. */
function countOwnTexts(type: PageType, { name, frameTextMap = [] }: Texts) {
  const count = countLayoutTexts(type, name);
  // A cover's title is its own text, also where the layout has none.
  if (type === 'cover') return Math.max(name ? 1 : 0, count ?? 0, frameTextMap.length);
  return count ?? frameTextMap.length;
}

/** Three texts of an inner page are the date, the location and the caption. */
const getCaptionIndex = (type: PageType, count: number) =>
  type === 'inner' && count === 3 ? 2 : 0;

/** What the customer makes of a text. The rest belongs to the place where it stands. */
const CARRIED_FIELDS = [
  'content',
  'defaultContent',
  'defaultSettings',
  'fontFamily',
  'fontSize',
  'color',
  'lineHeight',
  'horizontalAlignment',
  'verticalAlignment',
  'textFormatting',
  'fontWeight',
  'adapted',
  'underline',
  'italic',
  'linethrough',
  'textDirection',
  'foil',
] as const;

export function carryText(place: TextFrameSettings, text: TextFrameSettings): TextFrameSettings {
  const carried = { ...place };
  for (const field of CARRIED_FIELDS) {
    const value = text[field];
    if (value !== undefined && value !== null) Object.assign(carried, { [field]: value });
  }
  return carried;
}

const isFree = (page: PageRecord) => page.layout?.name === emptyLayoutName;

/** The text of the page's photo; nothing where there is none, and `savedCaption` while it has no room. */
export function getCaption(page: PageRecord) {
  const count = countOwnTexts(page.type, saveLayout(page));
  const index = getCaptionIndex(page.type, count);
  if (index < count) return page.frameTextMap?.[index]?.content;
  // On a free page another text may take the place of an empty one.
  return isFree(page) ? page.savedCaption || undefined : page.savedCaption;
}

/** Only what the customer adds lies on top of everything; the shop doesn't keep every frame's id. */
const isAdded = ({ zIndex }: LayoutFrame) => zIndex === MAX_Z_INDEX;

const pairTexts = (page: PageRecord) =>
  getTextFrames(page).flatMap((frame, index) => {
    const text = page.frameTextMap?.[index];
    return text ? [{ frame, text }] : [];
  });

/**
 * Puts the layout's own texts first, with an empty one for each that was removed: the shop may have
 * kept them in another order, and what was added must not count as one of them.
 */
export function putOwnTextsFirst(page: PageRecord): PageRecord {
  const count =
    page.type === 'cover' ? 0 : (countLayoutTexts(page.type, saveLayout(page).name) ?? 0);
  const texts = pairTexts(page);
  if (!texts.slice(0, count).some(({ frame }) => isAdded(frame))) return page;
  const own = texts.filter(({ frame }) => !isAdded(frame));
  const added = texts.filter(({ frame }) => isAdded(frame));
  const removed = Array.from({ length: Math.max(0, count - own.length) }, () => ({
    frame: { type: 'text' as const, left: 0, top: 0, width: 0, height: 0 },
    text: { content: '' },
  }));
  const sorted = [...own, ...removed, ...added];
  const others = page.layout?.frames.filter(({ type }) => type !== 'text') ?? [];
  return {
    ...page,
    frameTextMap: sorted.map(({ text }) => text),
    layout: { ...page.layout, frames: [...others, ...sorted.map(({ frame }) => frame)] },
  };
}

/**
 * A page's texts: those of its layout, and those that the customer added. Without a layout, texts
 * that once came with one fill the places of the next, as photos do.
 */
function splitTexts(page: PageRecord, places: number) {
  const texts = pairTexts(page);
  const count = countOwnTexts(page.type, saveLayout(page));
  const own = isFree(page)
    ? // A caption that waits for room gets the place.
      texts
        .filter(({ frame }) => !isAdded(frame) && !page.savedCaption)
        .slice(0, Math.max(count, places))
    : texts.slice(0, count);
  return { own, added: texts.filter((text) => !own.includes(text)) };
}

/** Gives a page that was laid out anew the texts of the old one. */
export function carryTexts(page: PageRecord, oldPage: PageRecord, hasOwnTexts = false): PageRecord {
  const { type } = oldPage;
  const places = page.frameTextMap.length;
  const { own, added } = splitTexts(oldPage, places);
  const captionIndex = getCaptionIndex(type, places);
  const current = saveLayout(oldPage);
  const shown = [
    ...(oldPage.savedLayouts ?? []).map((entry) => ({
      texts: entry.frameTextMap ?? [],
      count: countOwnTexts(type, entry),
    })),
    {
      texts: own.map(({ text }) => text),
      count: Math.max(own.length, countOwnTexts(type, current)),
    },
  ];

  /** The text as it was when the page last had room for it. One that was removed there stays away. */
  function findText(index: number) {
    const isCaption = index === captionIndex;
    for (const { texts, count } of [...shown].reverse()) {
      const caption = getCaptionIndex(type, count);
      const known = isCaption ? caption : index;
      if (known < count && (known === caption) === isCaption) return texts[known];
    }
    return undefined;
  }

  const caption = getCaption(oldPage);
  const ownTexts = page.frameTextMap.map((place, index) => {
    const found = findText(index);
    const carried = found ? carryText(place, found) : place;
    const chosen = getChosen(carried.adapted?.color, carried.color);
    // White is for a title that lies on the photo.
    const isLost = hasOwnTexts && chosen === WHITE_COLOR;
    const text = recolorText(carried, isLost ? DEFAULT_FONT_COLOR : chosen);
    return index === captionIndex ? { ...text, content: caption ?? text.content } : text;
  });

  const frames = [...(page.layout?.frames ?? []), ...added.map(({ frame }) => frame)];
  const { savedCaption, ...rest } = page;
  return {
    ...rest,
    ...(captionIndex >= places && { savedCaption: caption ?? '' }),
    layout: added.length > 0 ? { ...page.layout, frames } : page.layout,
    frameTextMap: [...ownTexts, ...added.map(({ text }) => text)],
  };
}

/** Makes the texts of the page's layout the customer's own: they won't come back with another. */
export function freeTexts(page: PageRecord): PageRecord {
  const count = countOwnTexts(page.type, saveLayout(page));
  if (!page.savedLayouts || count === 0) return page;
  const savedLayouts = page.savedLayouts.map((entry) => ({
    ...entry,
    frameTextMap: (entry.frameTextMap ?? []).map((text, index) =>
      index < count ? { ...text, content: '' } : text,
    ),
  }));
  return { ...page, savedLayouts };
}
