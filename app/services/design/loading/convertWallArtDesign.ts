/*
 * Turns stored wall art and mugs back into designs. Both converters fetch the paper format,
 * enlarge it to the sheet and generate the layouts for it, then leave the reading to
 * readStoredPages. They differ in how a stored layout name is matched and in what happens when the
 * format is missing: wall art gives undefined, a mug throws.
 */
import { imagesToDesignPhotos } from '../../../design/formats/imagesToDesignPhotos';
import { buildPagesFromPublicDesign } from '../../../design/formats/shortKey/buildPagesFromPublicDesign';
import { extractDesignImages } from '../../../design/formats/shortKey/extractDesignImages';
import type { ShortKeyPages } from '../../../design/formats/shortKey/ShortKeyPage';
import { generateMugLayouts } from '../../../design/layouts/generateMugLayouts';
import {
  enlargeToSheet,
  generateWallArtLayouts,
  paperFormatProductTypeByProductType,
} from '../../../design/layouts/generateWallArtLayouts';
import { createEmptyPage } from '../../../design/structure/pages/createEmptyPage';
import type {
  DesignFormat,
  DesignStructure,
  PageLayout,
  PageType,
} from '../../../design/structure/record/DesignStructure';
import { PaperFormatProductType, type PaperFormatRecord } from '../../../products/paperFormats';
import {
  type ProductTypeIdLike,
  productTypeFromTypeId,
} from '../../../products/productTypePredicates';
import { getPaperFormat } from '../../paperFormats/getPaperFormat';
import { formatPaperFormatIdToFormatObject } from './createDesignFromPaperFormat';

/**
 * productUid is filled in for wall art only; a mug is returned without it.
 */
type StoredDesign = Pick<DesignStructure, 'pages' | 'photos' | 'format' | 'productUid'>;

/**
 * Reads the pages of a print that the app lays out itself. They share the layout of the first, but
 * the frames are those that were saved: the customer may have moved them, or added some.
 */
function readStoredPages(
  serverPages: ShortKeyPages,
  paperFormat: PaperFormatRecord,
  layouts: PageLayout[],
  isNamed: (layoutName: string, storedName: string) => boolean,
): StoredDesign {
  const format: DesignFormat = {
    formatName: paperFormat.name,
    formatObject: formatPaperFormatIdToFormatObject(paperFormat),
  };
  // Only the first page is asked for its layout name. With no pages, no name or no match, `layout`
  // stays undefined, and spreading it below changes nothing in the layouts the pages were built
  // with.
  const storedName = Object.values(serverPages)[0]?.layoutName;
  const layout = storedName
    ? layouts.find(({ name }) => isNamed(name ?? '', storedName))
    : undefined;
  const images = extractDesignImages(serverPages, { supportAdditionalData: true });
  // The empty page is made only for its format, which all pages of the result then share.
  const { format: pageFormat } = createEmptyPage('canvas', format);
  // The order of the spreads matters: the generated layout overrides the fields of the page's own,
  // and the saved frames come last so that they win over the generated ones. A page without a
  // layout stays without.
  return {
    format,
    photos: imagesToDesignPhotos(images),
    pages: buildPagesFromPublicDesign(serverPages, images).map((page) => ({
      ...page,
      layout: page.layout && { ...page.layout, ...layout, frames: page.layout.frames },
      // Neither a cover nor an inner page.
      type: null as unknown as PageType,
      format: pageFormat,
    })),
  };
}

/** Nothing when the shop no longer has the product's format. */
export async function convertWallArtDesign(
  serverPages: ShortKeyPages,
  productId: number | string,
  productTypeId: ProductTypeIdLike,
): Promise<StoredDesign | undefined> {
  const family = paperFormatProductTypeByProductType(productTypeFromTypeId(productTypeId));
  const paperFormat = await getPaperFormat(productId, family as PaperFormatProductType);
  if (!paperFormat) return undefined;
  // The layouts and the format of the pages must both come from the enlarged sheet, or the frames
  // would be measured on another size than the page.
  const sheet = enlargeToSheet(paperFormat);
  const { layouts } = generateWallArtLayouts(sheet, productTypeId);
  // The underscore in the test keeps to whole parts of a name: a stored "canvas_3" fits a name
  // that ends in "_canvas_3", but not one that ends in "minicanvas_3". If several fit, the first
  // in `layouts` is taken.
  const read = readStoredPages(
    serverPages,
    sheet,
    layouts,
    // The shop also stores names without the print's orientation: "canvas_3".
    (name, stored) => name === stored || name.endsWith(`_${stored}`),
  );
  // The id is read from the shop's own format, not from the enlarged sheet.
  return { ...read, productUid: paperFormat.id };
}

export async function convertMugDesign(
  serverPages: ShortKeyPages,
  productId: number | string,
): Promise<StoredDesign> {
  const paperFormat = await getPaperFormat(productId, PaperFormatProductType.MUGS);
  if (!paperFormat) throw new Error(`The shop has no format for mug ${productId}`);
  const sheet = enlargeToSheet(paperFormat);
  const { layouts } = generateMugLayouts(sheet, paperFormat.productTypeId)!;
  // Mug layouts have to match by their full name; the shorter form that wall art allows isn't
  // accepted here.
  return readStoredPages(serverPages, sheet, layouts, (name, stored) => name === stored);
}
