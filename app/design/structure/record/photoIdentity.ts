import type { DesignImage, PageRecord } from './DesignStructure';
import { withFields } from './records';
import type { SourcePhoto } from './SourcePhoto';
import { hasTypedText } from './texts';

type Pages = (PageRecord | null | undefined)[];

/** Whether the image on a page was made from this photo. */
export function isSamePhoto(image?: DesignImage | null, photo?: SourcePhoto | null) {
  if (!image || !photo) return false;
  return (
    photo.image?.uri === image.uri ||
    photo.image?.originalUri === image.uri ||
    photo.image?.uri === image.spu ||
    (!!photo.pid && photo.pid === image.pid) ||
    (!!photo.mediaId && photo.mediaId === image.mediaId) ||
    (!!image.spi && image.spi === photo.sourcePhotoId)
  );
}

/** What `isSamePhoto` compares, each value with the inner pages that show it. */
type PhotoIndex = Record<'uri' | 'spu' | 'pid' | 'mediaId' | 'spi', Map<unknown, number[]>>;

const indexes = new WeakMap<Pages, PhotoIndex>();

/** Books have hundreds of photos, so looking each of them up on every page would take too long. */
function photoIndexOf(pages: Pages) {
  const known = indexes.get(pages);
  if (known) return known;
  const index: PhotoIndex = {
    uri: new Map(),
    spu: new Map(),
    pid: new Map(),
    mediaId: new Map(),
    spi: new Map(),
  };
  const add = (map: Map<unknown, number[]>, value: unknown, pageIndex: number) => {
    const found = map.get(value);
    if (!found) map.set(value, [pageIndex]);
    else if (found.at(-1) !== pageIndex) found.push(pageIndex);
  };
  pages.forEach((page, pageIndex) => {
    if (page?.type !== 'inner') return;
    for (const image of page.images ?? []) {
      if (!image || image.isSample) continue;
      add(index.uri, image.uri, pageIndex);
      add(index.spu, image.spu, pageIndex);
      if (image.pid) add(index.pid, image.pid, pageIndex);
      if (image.mediaId) add(index.mediaId, image.mediaId, pageIndex);
      if (image.spi) add(index.spi, image.spi, pageIndex);
    }
  });
  indexes.set(pages, index);
  return index;
}

function pageIndexLists(pages: Pages, photo: SourcePhoto) {
  const { uri, spu, pid, mediaId, spi } = photoIndexOf(pages);
  return [
    uri.get(photo.image?.uri),
    uri.get(photo.image?.originalUri),
    spu.get(photo.image?.uri),
    pid.get(photo.pid),
    mediaId.get(photo.mediaId),
    spi.get(photo.sourcePhotoId),
  ].filter((list) => list !== undefined);
}

/** The inner pages that show the photo. Covers never count. */
export const findPhotoPageIndexes = (
  pages: Pages | null | undefined,
  photo?: SourcePhoto | null,
): number[] =>
  pages && photo ? [...new Set(pageIndexLists(pages, photo).flat())].sort((a, b) => a - b) : [];

/** The last inner page that shows the photo, or -1. */
export const findPhotoPageIndex = (
  pages: Pages | null | undefined,
  photo?: SourcePhoto | null,
): number =>
  pages && photo ? Math.max(-1, ...pageIndexLists(pages, photo).map((list) => list.at(-1)!)) : -1;

export const findSourcePhotoForImage = (
  photos: SourcePhoto[] | null | undefined,
  image?: DesignImage | null,
) => photos?.find((photo) => isSamePhoto(image, photo)) ?? null;

/** Photos in the order of their pages; those that no page shows stand last and are `excluded`. */
export function sortPhotosByPageOrder(photos: SourcePhoto[], pages: Pages): SourcePhoto[] {
  if (!photos?.length || !pages?.length) return photos;
  const seen = new Set<unknown>();
  const found: { photo: SourcePhoto; page: number }[] = [];
  for (const photo of photos) {
    const uri = photo.image?.uri;
    if (seen.has(uri)) continue;
    seen.add(uri);
    if (photo.isSample) continue;
    const page = findPhotoPageIndex(pages, photo);
    found.push({
      photo: withFields(photo, { excluded: page < 0 }),
      page: page < 0 ? Number.POSITIVE_INFINITY : page,
    });
  }
  const sorted = found
    .sort((a, b) => (a.page === b.page ? 0 : a.page - b.page))
    .map(({ photo }) => photo);
  const isSameList =
    sorted.length === photos.length && sorted.every((photo, at) => photo === photos[at]);
  return isSameList ? photos : sorted;
}

/** What the new list lacks of the old one, marked as excluded. */
export function getRemovedPhotos(newPhotos: SourcePhoto[], oldPhotos: SourcePhoto[]) {
  const uris = new Set(newPhotos.map((photo) => photo.image?.uri));
  return oldPhotos
    .filter((photo) => !uris.has(photo.image?.uri))
    .map((photo) => ({ ...photo, excluded: true }));
}

const isEmpty = (record?: object | null) => !record || Object.keys(record).length === 0;

/** Pages that the shop keeps as spreads always have one. */
export const isPageWithoutLayout = (page?: PageRecord | null) =>
  !page || (isEmpty(page.groups) && (!page.layout?.name || !page.layout.frames?.length));

/** The inner pages with a photo or with something that was written there: those that a book keeps. */
export const getFilledInnerPages = (pages?: Pages | null) =>
  (pages ?? []).filter(
    (page): page is PageRecord =>
      !!page &&
      !isPageWithoutLayout(page) &&
      page.type !== 'cover' &&
      (!!page.images?.some((image) => !image?.isSample) || hasTypedText(page)),
  );
