import { createEmptyPage } from '../../../design/structure/pages/createEmptyPage';
import type {
  DesignFormat,
  DesignStructure,
  FormatObject,
  PageType,
} from '../../../design/structure/record/DesignStructure';
import {
  DEFAULT_PRINT_SAFETY_MARGIN,
  type PaperFormatRecord,
} from '../../../products/paperFormats';
import { getProductPhotos } from '../../../state/productPhotos';
import type { AppThunk } from '../../../state/types';

/** The format of a design with a single page, as wall art and mugs have it. */
export const formatPaperFormatIdToFormatObject = (paperFormat: PaperFormatRecord): FormatObject => {
  const size = {
    visible_width: paperFormat.visibleWidth,
    visible_height: paperFormat.visibleHeight,
    bleed: paperFormat.bleed,
    paper_type_id: paperFormat.paperTypeId,
  };
  return {
    name: paperFormat.name,
    product_type_id: paperFormat.productTypeId,
    product_id: paperFormat.productId,
    category_id: paperFormat.categoryId,
    public_design_id: paperFormat.encPublicDesignId,
    paper_format_id: paperFormat.paperFormatId,
    ...size,
    inner_page: { ...size, printSafetyMargin: DEFAULT_PRINT_SAFETY_MARGIN },
  };
};

/** What a new design starts with. Wall art brings a format that is enlarged to the whole sheet. */
export const createDesignFromPaperFormat =
  (paperFormat: PaperFormatRecord, pageType: PageType): AppThunk<Partial<DesignStructure>> =>
  (_dispatch, getState) => {
    const formatObject = formatPaperFormatIdToFormatObject(paperFormat);
    const format: DesignFormat = { formatName: paperFormat.id ?? '', formatObject };
    const { product_type_id: productTypeId } = formatObject;
    return {
      format,
      photos: getProductPhotos(getState())(productTypeId),
      productTypeId,
      pages: [createEmptyPage(pageType, format)],
      spotFinishes: null,
      trims: null,
      encPublicDesignId: paperFormat.encPublicDesignId,
      categoryId: formatObject.category_id,
      productId: formatObject.product_id,
      // By this the shop knows what is ordered. It knows a mug by its template.
      ...(pageType === 'canvas' && { productUid: paperFormat.id }),
    };
  };
