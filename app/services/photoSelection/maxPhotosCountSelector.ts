import { MAX_PAGES_AMOUNT, MAX_PAGES_AMOUNT_SPREAD } from '../../products/pageCounts';
import { isSpreadDesignTypeId } from '../../products/productTypePredicates';
import {
  isFlipbookSingleSelector,
  productTypeIdSelector,
} from '../../state/designStructureSelectors';
import type { RootState } from '../../state/types';

const PHOTOS_PER_BOOK_PAGE = 4;
const COVER_PHOTOS = 2;

/** How many photos a customer may choose for the design. */
export function maxPhotosCountSelector(state: RootState) {
  if (isSpreadDesignTypeId(productTypeIdSelector(state))) {
    const { max = 0 } = state.designStructure.pageCountLimit ?? {};
    // Of posters, mugs and shirts that were saved with a limit it is 1, and no matter of their photos.
    return (max > 1 ? max : MAX_PAGES_AMOUNT_SPREAD) + COVER_PHOTOS;
  }
  // A new book begins with a page for each.
  const isInUse = state.designStructure.pages.length > 0;
  return isFlipbookSingleSelector(state) && isInUse
    ? PHOTOS_PER_BOOK_PAGE * MAX_PAGES_AMOUNT
    : MAX_PAGES_AMOUNT;
}
