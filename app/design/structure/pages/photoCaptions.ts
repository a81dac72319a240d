import { isPhotobookTypeId } from '../../../products/productTypePredicates';
import type { DesignImage, DesignStructure, PageRecord } from '../record/DesignStructure';
import { getCaptionTextFrameIndex, getImageFrames, getTextFrames } from '../record/frames';
import { getDesignProductTypeId } from '../record/getDesignProductTypeId';
import { isRealImage } from '../record/images';
import { mapChanged, replaceAt, withFields } from '../record/records';
import { getPhotoCaption } from './captions';
import { fitCaption } from './fitCaption';
import { updatePageFrameText } from './updateFrameText';

/*
 * A page of a book has one text below its photos; a spread may have several, each for the photos above
 * it. What they say belongs to the photos: each keeps its caption in its own record and takes it along
 * to other pages, where one text holds those of all. Words for several photos stay with the page.
 */

const SEPARATOR = ' · ';

type Caption = string | null | undefined;

const split = (text: Caption) =>
  (text ?? '').split(SEPARATOR).flatMap((caption) => caption.trim() || []);
const join = (captions: readonly Caption[]) =>
  [...new Set(captions.flatMap(split))].join(SEPARATOR);

type Design = Pick<DesignStructure, 'productTypeId' | 'format'>;

/** Other products have texts of their own. */
export const hasPhotoCaptions = (design: Design, page: PageRecord) =>
  isPhotobookTypeId(getDesignProductTypeId(design)) && page.type === 'inner';

interface PhotoText {
  /** Among the page's texts; -1 while the layout has no room for any. */
  index: number;
  content: string;
  /** Of those that it speaks of, among the page's images. */
  photos: number[];
}

function listTexts(page: PageRecord): PhotoText[] {
  const { images, frameImageMap, frameTextMap, savedCaption } = page;
  const places = page.groups ? getTextFrames(page) : [];
  if (places.length < 2) {
    const index = getCaptionTextFrameIndex(page);
    const content = (frameTextMap[index] ? frameTextMap[index].content : savedCaption) ?? '';
    const photos = images.flatMap((image, at) => (isRealImage(image) ? at : []));
    return [{ index, content: content.trim(), photos }];
  }
  const texts = places.map((_place, index): PhotoText => {
    return { index, content: frameTextMap[index]?.content?.trim() ?? '', photos: [] };
  });
  getImageFrames(page).forEach(({ left, width }, at) => {
    const image = frameImageMap[at]?.imageIdx ?? -1;
    if (!isRealImage(images[image])) return;
    const middle = left + width / 2;
    const gaps = places.map((place) =>
      Math.max(0, place.left - middle, middle - place.left - place.width),
    );
    texts[gaps.indexOf(Math.min(...gaps))]!.photos.push(image);
  });
  return texts;
}

/** What the sources say of photos may be long; on a spread, so may be what the customer writes. */
const captionOf = (page: PageRecord, index: number) =>
  page.groups ? (page.images[index]?.caption ?? '') : getPhotoCaption(page.images[index]);

/** Each photo's caption, after the customer may have changed what stands below them. */
function readCaptions(before: string[], content: string, isTyped: boolean) {
  if (before.length === 1) return [content];
  // Earlier versions showed the first caption alone.
  if (!isTyped && content && before.includes(content)) return before;
  const known = split(join(before));
  const written = split(content);
  if (!isTyped && known.length === 0 && written.length === before.length) return written;
  return before.map((caption) =>
    join(
      split(caption).map((part) => {
        if (written.includes(part)) return part;
        const next = written.length === known.length ? written[known.indexOf(part)] : undefined;
        return next && !known.includes(next) ? next : '';
      }),
    ),
  );
}

/** Where a page remembers its photos, they have the captions that they have on it now. */
function rememberCaptions(page: PageRecord): PageRecord {
  const captions = new Map<DesignImage['uri'], Caption>();
  for (const { uri, caption } of page.images.filter(isRealImage)) {
    captions.set(uri, captions.get(uri) || caption);
  }
  const savedLayouts = mapChanged(page.savedLayouts ?? [], (saved) => {
    const images = mapChanged(saved.images, (image) =>
      captions.has(image?.uri) ? withFields(image, { caption: captions.get(image.uri) }) : image,
    );
    return withFields(saved, { images });
  });
  return page.savedLayouts ? withFields(page, { savedLayouts }) : page;
}

/** Lets the page's photos know what is written below them; `isTyped` right after the customer did so. */
export function tellCaptions(design: Design, page: PageRecord, isTyped = false): PageRecord {
  if (!hasPhotoCaptions(design, page) || !page.images.some(isRealImage)) return page;
  const captions = new Map<number, string>();
  for (const { index, content, photos } of listTexts(page)) {
    // What no text has shown yet, only the photos know.
    if (!content && index < 0) continue;
    const before = photos.map((at) => captionOf(page, at));
    readCaptions(before, content, isTyped).forEach((caption, at) => {
      if (caption !== before[at]) captions.set(photos[at]!, caption);
    });
  }
  const images = mapChanged(page.images, (image, at) =>
    captions.has(at) ? withFields(image, { caption: captions.get(at) }) : image,
  );
  return rememberCaptions(withFields(page, { images }));
}

/** What the texts say besides the captions of their photos, who know these. */
const listOtherWords = (page: PageRecord) =>
  listTexts(page).map(({ content, photos }) => {
    const known = new Set(photos.flatMap((at) => split(captionOf(page, at))));
    return join(split(content).filter((part) => !known.has(part)));
  });

/** Where nothing else will keep them, the page's first photo takes the words that were for several. */
export function giveAllWords(page: PageRecord): PageRecord {
  const words = join(listOtherWords(page));
  const first = page.images.findIndex(isRealImage);
  if (!words || first < 0) return page;
  const image = page.images[first]!;
  const caption = join([words, image.caption]);
  return { ...page, images: replaceAt(page.images, first, { ...image, caption }) };
}

/** Writes the captions of a page's photos below them, each after the other words of its text. */
export function writeCaptions(page: PageRecord, others: readonly string[] = []): PageRecord {
  const texts = listTexts(page);
  return texts.reduce((written, { index, content: before, photos }, at) => {
    const words = others.slice(at, at === texts.length - 1 ? undefined : at + 1);
    const content = join([...words, ...photos.map((photo) => captionOf(page, photo))]);
    if (!written.frameTextMap[index]) {
      const savedCaption = content === before ? written.savedCaption : content;
      return giveAllWords(withFields(written, { savedCaption }));
    }
    if (content === before) return written;
    const next = updatePageFrameText(written, index, { content });
    // On a spread, several captions share the room of one.
    const isShared = page.groups && content.includes(SEPARATOR);
    return fitCaption(next, index, isShared ? getTextFrames(next)[index] : undefined);
  }, page);
}

/** For a photo that goes to another page: its caption won't stay without it. */
export function takeCaption(design: Design, page: PageRecord, frameIndex: number): PageRecord {
  const known = tellCaptions(design, page);
  const imageIndex = known.frameImageMap[frameIndex]?.imageIdx ?? -1;
  const image = known.images[imageIndex];
  if (!image?.caption || !hasPhotoCaptions(design, page)) return page;
  const images = replaceAt(known.images, imageIndex, { ...image, caption: '' });
  return writeCaptions({ ...known, images }, listOtherWords(known));
}

/** Does so after a change, where `before` is the page whose photos were told of their captions. */
export const followPhotos = (design: Design, before: PageRecord, after: PageRecord) =>
  after === before || !hasPhotoCaptions(design, after) || !hasPhotoCaptions(design, before)
    ? after
    : writeCaptions(after, listOtherWords(before));
