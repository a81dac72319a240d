import type { DesignImage, PageRecord } from './DesignStructure';
import { withFields } from './records';
import type { SourcePhoto } from './SourcePhoto';
import { hasTypedText } from './texts';

type Pages = (PageRecord | null | undefined)[];
/** A photo as its source, the shop's gallery or a page has it. */
type AnyPhoto = Partial<SourcePhoto & DesignImage>;

const knownNames = new WeakMap<AnyPhoto, readonly string[]>();

/**
 * All that a photo is known by. Its source, the pages that show it and the shop's gallery have a record
 * of their own each, with other addresses and ids: two records with a name in common are one photo.
 */
export function namesOfPhoto(photo: AnyPhoto): readonly string[] {
  let names = knownNames.get(photo);
  if (!names) {
    const { image, pid, type } = photo;
    const given = [
      image?.uri,
      image?.originalUri,
      photo.uri,
      photo.originalUri,
      photo.sourceUri,
      photo.spu,
      photo.sourcePhotoId,
      photo.spi,
      photo.mediaId,
      // Numbers, which other sources may have as well.
      pid ? `${type === 'addon' ? 'clip-art' : 'gallery'} ${pid}` : photo.pictureId,
    ];
    names = [...new Set(given.flatMap((name) => (name ? String(name) : [])))];
    knownNames.set(photo, names);
  }
  return names;
}

/** Finds what belongs to a photo, by any of its names: books have hundreds of photos. */
export function indexByPhoto<T>(entries: readonly (readonly [AnyPhoto, T])[]) {
  const byName = new Map<string, T[]>();
  for (const [photo, value] of entries) {
    for (const name of namesOfPhoto(photo)) {
      const values = byName.get(name);
      if (values) values.push(value);
      else byName.set(name, [value]);
    }
  }
  return (photo: AnyPhoto) => [
    ...new Set(namesOfPhoto(photo).flatMap((name) => byName.get(name) ?? [])),
  ];
}

/** Whether the image on a page was made from this photo. */
export function isSamePhoto(image?: DesignImage | null, photo?: SourcePhoto | null) {
  if (!image || !photo) return false;
  const names = namesOfPhoto(photo);
  return namesOfPhoto(image).some((name) => names.includes(name));
}

const namesInLists = new WeakMap<readonly AnyPhoto[], ReadonlySet<string>>();

export function isPhotoInList(photo: AnyPhoto, photos: readonly AnyPhoto[]) {
  let names = namesInLists.get(photos);
  if (!names) {
    names = new Set(photos.flatMap(namesOfPhoto));
    namesInLists.set(photos, names);
  }
  return namesOfPhoto(photo).some((name) => names.has(name));
}

export const withoutPhotos = <P extends AnyPhoto>(
  photos: readonly P[],
  others: readonly AnyPhoto[],
) => photos.filter((photo) => !isPhotoInList(photo, others));

/** Each photo once, as it comes first. */
export function uniquePhotos<P extends SourcePhoto>(photos: readonly P[]): P[] {
  const known = new Set<string>();
  return photos.filter((photo) => {
    const names = namesOfPhoto(photo);
    const isKnown = names.some((name) => known.has(name));
    for (const name of names) known.add(name);
    return !isKnown;
  });
}

const pageIndexes = new WeakMap<Pages, ReturnType<typeof indexByPhoto<number>>>();

function findPageIndexes(pages: Pages, photo: SourcePhoto) {
  let find = pageIndexes.get(pages);
  if (!find) {
    find = indexByPhoto(
      pages.flatMap((page, pageIndex) =>
        page?.type === 'inner'
          ? (page.images ?? [])
              .filter((image) => image && !image.isSample)
              .map((image) => [image, pageIndex] as const)
          : [],
      ),
    );
    pageIndexes.set(pages, find);
  }
  return find(photo);
}

/** The inner pages that show the photo. Covers never count. */
export const findPhotoPageIndexes = (
  pages: Pages | null | undefined,
  photo?: SourcePhoto | null,
): number[] => (pages && photo ? findPageIndexes(pages, photo).sort((a, b) => a - b) : []);

/** The last inner page that shows the photo, or -1. */
export const findPhotoPageIndex = (
  pages: Pages | null | undefined,
  photo?: SourcePhoto | null,
): number => (pages && photo ? Math.max(-1, ...findPageIndexes(pages, photo)) : -1);

export const findSourcePhotoForImage = (
  photos: SourcePhoto[] | null | undefined,
  image?: DesignImage | null,
) => photos?.find((photo) => isSamePhoto(image, photo)) ?? null;

/** Photos in the order of their pages; those that no page shows stand last and are `excluded`. */
export function sortPhotosByPageOrder(photos: SourcePhoto[], pages: Pages): SourcePhoto[] {
  if (!photos?.length || !pages?.length) return photos;
  const found = uniquePhotos(photos)
    .filter(({ isSample }) => !isSample)
    .map((photo) => {
      const page = findPhotoPageIndex(pages, photo);
      return {
        photo: withFields(photo, { excluded: page < 0 }),
        page: page < 0 ? Number.POSITIVE_INFINITY : page,
      };
    });
  const sorted = found
    .sort((a, b) => (a.page === b.page ? 0 : a.page - b.page))
    .map(({ photo }) => photo);
  const isSameList =
    sorted.length === photos.length && sorted.every((photo, at) => photo === photos[at]);
  return isSameList ? photos : sorted;
}

/** What the new list lacks of the old one, marked as excluded. */
export const getRemovedPhotos = (newPhotos: SourcePhoto[], oldPhotos: SourcePhoto[]) =>
  withoutPhotos(oldPhotos, newPhotos).map((photo) => ({ ...photo, excluded: true }));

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
