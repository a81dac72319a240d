import { filterInnerPages } from '../../design/formats/shortKey/photoDates';
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { MAX_PAGES_AMOUNT } from '../../helpers/constants';
import { tr } from '../../localisation/tr';
import { trCount } from '../../localisation/trCount';
import { BMAlert } from '../../platform/alert';
import { isSpreadDesignTypeId } from '../../products/productTypePredicates';
import { excludePhotosFromFlipbook, excludePhotosFromLayflat } from './excludePhotos';
import { includePhotosInFlipbook, includePhotosInLayflat } from './includePhotos';

type Photos = readonly (SourcePhoto | null | undefined)[];

const marked = (photos: Photos, excluded: boolean) =>
  photos.filter((photo): photo is SourcePhoto => !!photo && !!photo.excluded === excluded);

function getNewlyMarked(design: Pick<DesignStructure, 'photos'>, photos: Photos, value: boolean) {
  const known = new Set(marked(design.photos ?? [], value).map(({ image }) => image?.uri));
  return marked(photos, value).filter(({ image }) => !known.has(image?.uri));
}

export const getNewlyExcludedPhotos = (design: DesignStructure, photos: Photos) =>
  getNewlyMarked(design, photos, true);
export const getNewlyIncludedPhotos = (design: DesignStructure, photos: Photos) =>
  getNewlyMarked(design, photos, false);

const countInnerPages = ({ pages }: DesignStructure) => filterInnerPages(pages).length;

/**
 * The book without the photos that are newly excluded and with pages for those that are newly
 * included; the very design when there are none. `keepPageCount` tells how many pages that would
 * take, printable or not.
 */
export async function mergePhotosIntoBookPages(
  design: DesignStructure,
  photos: Photos,
  keepPageCount = false,
  alertOnLimit = true,
): Promise<DesignStructure> {
  const excluded = getNewlyExcludedPhotos(design, photos);
  const included = getNewlyIncludedPhotos(design, photos);
  const isLayflat = isSpreadDesignTypeId(design.productTypeId);
  const exclude = isLayflat ? excludePhotosFromLayflat : excludePhotosFromFlipbook;
  const include = isLayflat ? includePhotosInLayflat : includePhotosInFlipbook;

  const rest = excluded.length > 0 ? await exclude(design, excluded, keepPageCount) : design;
  if (included.length === 0) return rest;
  const merged = await include(rest, included, keepPageCount);
  const max = design.pageCountLimit?.max ?? MAX_PAGES_AMOUNT;
  if (alertOnLimit && countInnerPages(await include(rest, included, true)) > max) {
    const count = max - countInnerPages(design);
    BMAlert(
      '',
      trCount('included_photos.included_count', count, { count }),
      [{ text: tr('common.ok') }],
      {
        cancelable: false,
      },
    );
  }
  return merged;
}
