/*
 * Turns the stored pages of a photo book into the format, photos and pages of a design. The paper
 * format is fetched from the shop first; the images are then extracted once and serve both the
 * photo list and the pages.
 */
import { imagesToDesignPhotos } from '../../../design/formats/imagesToDesignPhotos';
import { buildPagesFromPublicDesign } from '../../../design/formats/shortKey/buildPagesFromPublicDesign';
import { extractDesignImages } from '../../../design/formats/shortKey/extractDesignImages';
import type { ShortKeyPages } from '../../../design/formats/shortKey/ShortKeyPage';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import {
  mapPaperFormatToCompatibleFormat,
  PaperFormatProductType,
} from '../../../products/paperFormats';
import {
  isSpreadDesignTypeId,
  type ProductTypeIdLike,
} from '../../../products/productTypePredicates';
import { getPaperFormat } from '../../paperFormats/getPaperFormat';

/** Reads a stored photo book with single pages. A book of spreads comes back as it is. */
export async function convertFlipbookDesign<P extends ShortKeyPages>(
  serverPages: P,
  productId: number | string,
  storageTypes: Record<string, string> = {},
  productTypeId?: ProductTypeIdLike,
): Promise<P | Pick<DesignStructure, 'format' | 'photos' | 'pages'>> {
  // Decided before the shop is asked, so a book of spreads needs no format. The caller gets the
  // same object back and has to tell the two kinds of result apart.
  if (isSpreadDesignTypeId(productTypeId)) return serverPages;
  const paperFormat = await getPaperFormat(productId, PaperFormatProductType.FLIPBOOKS);
  // Without a format there is nothing to measure the pages by, so the promise rejects instead of
  // giving half a design.
  if (!paperFormat) throw new Error(`The shop has no format for photo book ${productId}`);
  const images = extractDesignImages(serverPages, { supportAdditionalData: true }, storageTypes);
  return {
    format: mapPaperFormatToCompatibleFormat(paperFormat),
    photos: imagesToDesignPhotos(images),
    pages: buildPagesFromPublicDesign(serverPages, images, true),
  };
}
