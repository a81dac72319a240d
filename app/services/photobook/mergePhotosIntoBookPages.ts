import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { getImageFramesCount } from '../../design/structure/record/frames';
import {
  getExcludedPhotos,
  getIncludedPhotos,
} from '../../design/structure/record/getIncludedPhotos';
import {
  findPhotoPageIndex,
  findPhotoPageIndexes,
  getFilledInnerPages,
  isPhotoInList,
} from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { tr } from '../../localisation/tr';
import { trCount } from '../../localisation/trCount';
import { BMAlert } from '../../platform/alert';
import { MAX_PAGES_AMOUNT } from '../../products/pageCounts';
import { isSpreadDesignTypeId } from '../../products/productTypePredicates';
import { excludePhotosFromFlipbook, excludePhotosFromLayflat } from './excludePhotos';
import { includePhotosInFlipbook, includePhotosInLayflat } from './includePhotos';

type Photos = readonly (SourcePhoto | null | undefined)[];

/** By its pages: a photo that made room for another one is in the design's list all the same. */
export const getNewlyIncludedPhotos = ({ pages }: DesignStructure, photos: Photos) =>
  getIncludedPhotos(photos).filter((photo) => findPhotoPageIndex(pages, photo) < 0);

export function getNewlyExcludedPhotos({ pages, photos: own }: DesignStructure, photos: Photos) {
  const known = getExcludedPhotos(own ?? []);
  return getExcludedPhotos(photos).filter(
    (photo) => !isPhotoInList(photo, known) || findPhotoPageIndex(pages, photo) >= 0,
  );
}

/** Whether the book would have more pages with these photos than can be printed. */
export function isIncludedPhotosLimitExceeded(design: DesignStructure, photos: Photos) {
  const included = getNewlyIncludedPhotos(design, photos);
  if (included.length === 0) return false;
  const { pages, productTypeId, defaultLayout } = design;
  const shown = new Set(
    getIncludedPhotos(photos).flatMap((photo) => findPhotoPageIndexes(pages, photo)),
  );
  const emptied = getNewlyExcludedPhotos(design, photos)
    .flatMap((photo) => findPhotoPageIndexes(pages, photo))
    .filter((pageIndex) => !shown.has(pageIndex));
  const kept = getFilledInnerPages(pages).length - new Set(emptied).size;
  const photosAPage = isSpreadDesignTypeId(productTypeId) ? 2 : getImageFramesCount(defaultLayout);
  return kept + Math.ceil(included.length / Math.max(1, photosAPage)) > MAX_PAGES_AMOUNT;
}

/**
 * The book without the photos that are newly excluded and with pages for those that are newly
 * included, as many as can be printed; the very design when there are none.
 */
export async function mergePhotosIntoBookPages(
  design: DesignStructure,
  photos: Photos,
): Promise<DesignStructure> {
  const excluded = getNewlyExcludedPhotos(design, photos);
  const included = getNewlyIncludedPhotos(design, photos);
  const isLayflat = isSpreadDesignTypeId(design.productTypeId);
  const exclude = isLayflat ? excludePhotosFromLayflat : excludePhotosFromFlipbook;
  const include = isLayflat ? includePhotosInLayflat : includePhotosInFlipbook;

  const rest = excluded.length > 0 ? await exclude(design, excluded) : design;
  if (included.length === 0) return rest;
  const merged = await include(rest, included);
  const count = included.filter((photo) => findPhotoPageIndex(merged.pages, photo) >= 0).length;
  if (count < included.length && !isLayflat) {
    BMAlert(
      '',
      trCount('included_photos.included_count', count, { count }),
      [{ text: tr('common.ok') }],
      { cancelable: false },
    );
  }
  return merged;
}
