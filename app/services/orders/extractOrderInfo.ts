/*
 * Turns an ordered item into a title and two lines of text. `describeOrderItem` passes the item's
 * own words to `extractOrderInfo`, which replaces them for photo books, and then adjusts the
 * result for invoice fees and for books and notebooks.
 */
import { tr } from '../../localisation/tr';
import { trCount } from '../../localisation/trCount';
import { ProductType } from '../../products/ProductType';
import { ADDITIONAL_PAGES } from '../../products/pageCounts';
import {
  horizontalPaperFormats,
  largeSquarePaperFormats,
  mediumPaperFormats,
  PhotobookProductTypeId,
  smallPaperFormats,
  verticalPaperFormats,
} from '../../products/photobookFormats';
import { INVOICE_FEE_PRODUCT_TYPE_ID } from '../../products/productTypeIds';
import {
  isBookOrNotebookTypeId,
  productTypeFromTypeId,
} from '../../products/productTypePredicates';
import type { TextKey } from '../../translations/en-XX';
import type { OrderItemRecord } from './orderRecords';

/**
 * Searched from the top, so the first list that holds the format gives the name.
 */
const SIZE_NAMES: [readonly number[], TextKey][] = [
  [smallPaperFormats, 'products.size.small_square'],
  [mediumPaperFormats, 'products.size.medium_square'],
  [largeSquarePaperFormats, 'products.size.large_square'],
  [verticalPaperFormats, 'products.size.large_ver'],
  [horizontalPaperFormats, 'products.size.large_hor'],
];

export function photobookSizeName(paperFormatId?: number | null): string | undefined {
  // An unknown or missing format finds no row; the empty array then leaves `key` undefined, and
  // the size gets no name.
  const [, key] = SIZE_NAMES.find(([ids]) => ids.includes(paperFormatId ?? 0)) ?? [];
  return key && tr(key);
}

/**
 * Only the exceptions are listed; any other photo book is called a hardcover.
 */
const BINDINGS: Record<number, TextKey> = {
  [PhotobookProductTypeId.LAYFLAT]: 'common.layflat',
  [PhotobookProductTypeId.SOFTCOVER]: 'common.softcover',
};

/** Names photo books by what they are. Everything else keeps the words that it comes with. */
export function extractOrderInfo(
  { productTypeId, paperFormatId, paperSizeFormatted, totalpages = 0 }: OrderItemRecord,
  productName: string,
  productDetailsLine1: string,
  productDetailsLine2: string,
) {
  const type = productTypeFromTypeId(productTypeId);
  if (type !== ProductType.Flipbook && type !== ProductType.Layflat) {
    return { productName, productDetailsLine1, productDetailsLine2 };
  }
  const binding = tr(BINDINGS[productTypeId] ?? 'common.hardcover');
  // `totalpages` includes the cover, which customers don't count: 28 becomes 24.
  const count = totalpages - ADDITIONAL_PAGES;
  const pages = trCount('library.pages', count, { pages: count });
  return {
    productName: tr('products.type.photobook'),
    productDetailsLine1: [photobookSizeName(paperFormatId), paperSizeFormatted]
      .filter(Boolean)
      .join(' '),
    productDetailsLine2: `${binding} ${pages}`,
  };
}

/** An ordered product in a title and two lines, which may be empty. */
export function describeOrderItem(item: OrderItemRecord) {
  const info = extractOrderInfo(item, item.name, item.paperSizeFormatted ?? '', '');
  // Comes before the page count, so that a fee keeps its name but shows neither size nor pages.
  if (item.productTypeId === INVOICE_FEE_PRODUCT_TYPE_ID) {
    return { ...info, productDetailsLine1: '', productDetailsLine2: '' };
  }
  // Photo books leave here with their binding line intact. Type 79 keeps "Softcover 24 pages",
  // while type 97 goes on and gets "40 pages".
  if (!isBookOrNotebookTypeId(item.productTypeId)) return info;
  const pages = item.populatedPagesCount ?? 0;
  return { ...info, productDetailsLine2: trCount('library.pages', pages, { pages }) };
}
