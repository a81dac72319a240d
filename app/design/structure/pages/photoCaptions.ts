import { isPhotobookTypeId } from '../../../products/productTypePredicates';
import type {
  DesignImage,
  DesignStructure,
  PageRecord,
  TextFrameSettings,
} from '../record/DesignStructure';
import { getCaptionTextFrameIndex, getTextFrames } from '../record/frames';
import { getDesignProductTypeId } from '../record/getDesignProductTypeId';
import { isRealImage } from '../record/images';
import { mapChanged, replaceAt, withFields } from '../record/records';
import { getPhotoCaption } from './captions';
import { getCaption, hasTextEach, photoIn } from './carryTexts';
import { getTextHeight } from './getTextHeight';
import { updatePageFrameText } from './updateFrameText';

/*
 * A page of a book has one text below its photos. What it says belongs to the photos: each keeps its
 * caption in its own record and takes it along to other pages, where one text holds those of all.
 */

const SEPARATOR = ' · ';
const SMALLEST = 10;

type Caption = string | null | undefined;

const joinCaptions = (captions: readonly Caption[]) =>
  [...new Set(captions.flatMap((caption) => caption?.trim() || []))].join(SEPARATOR);

const getPhotos = (page: PageRecord) => page.images.filter(isRealImage);
const captionsOf = (page: PageRecord) => getPhotos(page).map(getPhotoCaption);

type Design = Pick<DesignStructure, 'productTypeId' | 'format'>;

/** Other products have texts of their own, and so have spreads. */
export const hasPhotoCaptions = (design: Design, page: PageRecord) =>
  isPhotobookTypeId(getDesignProductTypeId(design)) && page.type === 'inner' && !page.groups;

/** Where a page remembers its photos, they have the captions that they have on it now. */
function rememberCaptions(page: PageRecord): PageRecord {
  const captions = new Map<DesignImage['uri'], Caption>();
  for (const { uri, caption } of getPhotos(page)) captions.set(uri, captions.get(uri) || caption);
  const savedLayouts = mapChanged(page.savedLayouts ?? [], (saved) => {
    const images = mapChanged(saved.images, (image) =>
      captions.has(image?.uri) ? withFields(image, { caption: captions.get(image.uri) }) : image,
    );
    return withFields(saved, { images });
  });
  return page.savedLayouts ? withFields(page, { savedLayouts }) : page;
}

/** Lets the page's photos know what is written below them; what is new to them belongs to the first. */
export function tellCaptions(design: Design, page: PageRecord): PageRecord {
  const captions = captionsOf(page);
  if (captions.length === 0 || !hasPhotoCaptions(design, page)) return page;
  const written = getCaption(page)?.trim() ?? '';
  const isHidden = !page.frameTextMap[getCaptionTextFrameIndex(page)];
  const isKnown =
    written === joinCaptions(captions) ||
    (!written && isHidden) ||
    // Earlier versions showed the first caption alone.
    (!!written && captions.length > 1 && captions.includes(written));
  const [first] = getPhotos(page);
  const images = mapChanged(page.images, (image) =>
    !isKnown && isRealImage(image)
      ? withFields(image, { caption: image === first ? written : '' })
      : image,
  );
  return rememberCaptions(withFields(page, { images }));
}

/** Several captions stand smaller where they need more room than the page has for them. */
function fitCaption(page: PageRecord, index: number): PageRecord {
  const text = page.frameTextMap[index]!;
  const frame = getTextFrames(page)[index];
  if (!frame) return page;
  let { fontSize = 0 } = text;
  while (fontSize > SMALLEST && getTextHeight({ ...text, fontSize }, frame.width) > frame.height) {
    fontSize -= 1;
  }
  return fontSize === text.fontSize ? page : updatePageFrameText(page, index, { fontSize });
}

/** Writes the captions of the photos that a page shows below them, after what was there before. */
export function writeCaptions(page: PageRecord, others: readonly Caption[] = []): PageRecord {
  const content = joinCaptions([...others, ...captionsOf(page)]);
  if (content === (getCaption(page)?.trim() ?? '')) return page;
  const index = getCaptionTextFrameIndex(page);
  if (!page.frameTextMap[index]) return withFields(page, { savedCaption: content });
  const written = updatePageFrameText(page, index, { content });
  return content.includes(SEPARATOR) ? fitCaption(written, index) : written;
}

/** A photo in its frame. */
type Place = readonly [page: PageRecord, frameIndex: number];

/** Whose caption a spread without texts keeps, it knows from the layouts that it remembers. */
function readText({ frameTextMap, savedCaption, savedLayouts }: PageRecord, [other, at]: Place) {
  const photo = photoIn(other, at);
  if (frameTextMap.length > 0 || !photo || !savedCaption) return undefined;
  const last = savedLayouts?.findLast(hasTextEach);
  return last?.frameTextMap.find(
    ({ content }, index) => content === savedCaption && photoIn(last, index) === photo,
  );
}

/** Gives the photo of a spread what stood below it on another one. */
function writeText([page, at]: Place, text: TextFrameSettings): PageRecord {
  const { content } = text;
  if (page.frameTextMap.length > 0) {
    return page.frameTextMap[at]?.content === content
      ? page
      : updatePageFrameText(page, at, { content });
  }
  const image = page.images[page.frameImageMap[at]?.imageIdx ?? -1];
  if (!content || !image) return withFields(page, { savedCaption: '' });
  const known = {
    images: [image],
    frameImageMap: [{ imageIdx: 0, position: null }],
    frameTextMap: [text],
  };
  return { ...page, savedCaption: content, savedLayouts: [...(page.savedLayouts ?? []), known] };
}

/** What stands below two photos of a book's spreads that changed places, where each has its own text. */
export function exchangeTexts(
  design: Design,
  a: Place,
  b: Place,
): readonly [PageRecord, PageRecord] {
  const isBook = isPhotobookTypeId(getDesignProductTypeId(design));
  const hasRoom = ([page]: Place, text?: TextFrameSettings) =>
    !!page.groups &&
    page.type === 'inner' &&
    (hasTextEach(page) || (page.frameTextMap.length === 0 && (!!text || !page.savedCaption)));
  const textA = a[0].frameTextMap[a[1]] ?? readText(a[0], b);
  const textB = b[0].frameTextMap[b[1]] ?? readText(b[0], a);
  if (!isBook || (!textA && !textB) || !hasRoom(a, textA) || !hasRoom(b, textB))
    return [a[0], b[0]];
  const none = { ...(textA ?? textB)!, content: '' };
  const newA = writeText(a, textB ?? none);
  return [newA, writeText(a[0] === b[0] ? [newA, b[1]] : b, textA ?? none)];
}

/** For a photo that goes to another page: its caption won't stay without it. */
export function takeCaption(design: Design, page: PageRecord, frameIndex: number): PageRecord {
  const known = tellCaptions(design, page);
  const imageIndex = known.frameImageMap[frameIndex]?.imageIdx ?? -1;
  const image = known.images[imageIndex];
  if (!image?.caption || !hasPhotoCaptions(design, page)) return page;
  const images = replaceAt(known.images, imageIndex, { ...image, caption: '' });
  return writeCaptions({ ...known, images });
}

/** Does so after a change, where `before` is the page whose photos were told of their captions. */
export function followPhotos(design: Design, before: PageRecord, after: PageRecord): PageRecord {
  const isFirst = getPhotos(before).length === 0;
  if (after === before || !hasPhotoCaptions(design, after)) return after;
  if (!isFirst && !hasPhotoCaptions(design, before)) return after;
  return writeCaptions(after, isFirst ? [getCaption(before)] : []);
}
