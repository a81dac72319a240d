import type { DesignImage, PageLayout, PageRecord, SavedLayout } from '../record/DesignStructure';
import { getImageFramesCount } from '../record/frames';
import { withFields } from '../record/records';
import { compareLayouts } from './layoutNames';

const urisOf = (images: (DesignImage | null)[] = []) =>
  new Set(images.flatMap((image) => (image?.uri && !image.isSample ? image.uri : [])));

const holdsAll = (container: Set<string>, uris: Set<string>) =>
  [...uris].every((uri) => container.has(uri));

/** How the page looked when it wore this layout, unless its photos have changed since. */
export function getSavedLayout(page: PageRecord, layout: PageLayout): SavedLayout | undefined {
  const saved = page.savedLayouts ?? [];
  if (page.type && page.type !== 'inner') return saved.find(({ name }) => name === layout.name);
  const count = getImageFramesCount(layout);
  const uris = urisOf(page.images);
  return saved.find(
    (entry) =>
      compareLayouts(layout, entry) &&
      entry.frameImageMap?.length === count &&
      holdsAll(urisOf(entry.images), uris),
  );
}

/** Forgets the layouts that would bring back a photo that was just replaced. */
export function pruneSavedLayouts(page: PageRecord): PageRecord {
  const saved = page.savedLayouts ?? [];
  const uris = urisOf(page.images);
  const kept = saved.filter((entry) => {
    const entryUris = urisOf(entry.images);
    return (entry.frameImageMap?.length ?? 0) >= page.frameImageMap.length
      ? holdsAll(entryUris, uris)
      : holdsAll(uris, entryUris);
  });
  return withFields(page, {
    savedLayouts: kept.length === page.savedLayouts?.length ? page.savedLayouts : kept,
  });
}
