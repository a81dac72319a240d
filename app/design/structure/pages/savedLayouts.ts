import type { DesignImage, PageLayout, PageRecord, SavedLayout } from '../record/DesignStructure';
import { getImageFrames, getImageFramesCount } from '../record/frames';
import { createSampleImage } from '../record/images';
import { mapChanged, replaceAt, withFields } from '../record/records';
import { compareLayouts } from './layoutNames';

/** Clip-arts go with the page, whatever its layout. */
const isPhoto = (image?: DesignImage | null) => image?.type !== 'addon';

const urisOf = (images: (DesignImage | null)[] = []) =>
  new Set(
    images.flatMap((image) => (image?.uri && !image.isSample && isPhoto(image) ? image.uri : [])),
  );

const countPhotoFrames = ({
  frameImageMap = [],
  images,
}: Pick<PageRecord, 'frameImageMap' | 'images'>) =>
  frameImageMap.filter(({ imageIdx }) => isPhoto(images[imageIdx ?? -1])).length;

const holdsAll = (container: Set<string>, uris: Set<string>) =>
  [...uris].every((uri) => container.has(uri));

/** What the page shows now, for switching back. */
export const saveLayout = (page: PageRecord): SavedLayout => ({
  name: page.layout?.name ?? page.layoutSchemaName,
  responsiveLayoutType: page.layout?.responsiveLayoutType,
  frameImageMap: page.frameImageMap,
  frameTextMap: page.frameTextMap ?? [],
  images: page.images,
  frames: getImageFrames(page),
});

/** How the page looked when it wore this layout, unless its photos have changed since. */
export function getSavedLayout(page: PageRecord, layout: PageLayout): SavedLayout | undefined {
  const saved = (page.savedLayouts ?? []).filter(({ images }) => images?.length > 0);
  if (page.type === 'cover') return saved.find(({ name }) => name === layout.name);
  const count = getImageFramesCount(layout);
  const uris = urisOf(page.images);
  if (page.type && page.type !== 'inner') {
    return saved.find(({ name, images }) => {
      const savedUris = urisOf(images);
      // One that has room for fewer photos shows some of them.
      const isFull = savedUris.size === count && holdsAll(uris, savedUris);
      return name === layout.name && (isFull || holdsAll(savedUris, uris));
    });
  }
  return saved.find(
    (entry) =>
      compareLayouts(layout, entry) &&
      countPhotoFrames(entry) === count &&
      holdsAll(urisOf(entry.images), uris),
  );
}

/** Forgets how photos stood that were just replaced. What was written beside them stays known. */
export function pruneSavedLayouts(page: PageRecord): PageRecord {
  const uris = urisOf(page.images);
  const savedLayouts = (page.savedLayouts ?? []).flatMap((entry) => {
    const entryUris = urisOf(entry.images);
    const isValid =
      countPhotoFrames(entry) >= countPhotoFrames(page)
        ? holdsAll(entryUris, uris)
        : holdsAll(uris, entryUris);
    if (isValid) return entry;
    return entry.frameTextMap?.length > 0 ? { ...entry, images: [], frameImageMap: [] } : [];
  });
  const isSame =
    savedLayouts.length === page.savedLayouts?.length &&
    savedLayouts.every((entry, index) => entry === page.savedLayouts?.[index]);
  return isSame ? page : { ...page, savedLayouts };
}

type Shown = Pick<SavedLayout, 'images' | 'frameImageMap'>;

/** Lets another photo take one's place in a layout; without another, the place stays free. */
export function replaceInLayout<Entry extends Shown>(
  entry: Entry,
  old: DesignImage,
  next?: DesignImage | null,
): Entry {
  const index = entry.images.findIndex((image) => image?.uri === old.uri);
  if (index < 0) return entry;
  const isNew = !!next?.uri && !next.isSample && !urisOf(entry.images).has(next.uri);
  return {
    ...entry,
    images: replaceAt(entry.images, index, isNew ? next : createSampleImage()),
    // Fitted afresh when the layout comes back.
    frameImageMap: entry.frameImageMap.map((placement) =>
      placement.imageIdx === index ? { ...placement, position: null } : placement,
    ),
  };
}

/** The same in all layouts that a page remembers, for a photo that has left it. */
export function replaceInSavedLayouts(
  page: PageRecord,
  old?: DesignImage | null,
  next?: DesignImage | null,
): PageRecord {
  if (!page.savedLayouts || !old?.uri || old.isSample || old.uri === next?.uri) return page;
  const savedLayouts = mapChanged(page.savedLayouts, (entry) => replaceInLayout(entry, old, next));
  return withFields(page, { savedLayouts });
}
