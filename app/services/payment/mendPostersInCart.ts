/*
 * Goes through the basket's items one by one, fetches birth posters that have no local draft, and
 * sends back those that `mendDesign` changed.
 */
import { convertPublicDesignPages } from '../../design/formats/shortKey/convertPublicDesignPages';
import { mendDesign } from '../../design/mendDesign';
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { defaultState } from '../../design/structure/record/defaultState';
import { isBirthPosterTypeId } from '../../products/productTypePredicates';
import { flattenCartItems } from '../../state/cart';
import { draftOfCustomerDesign } from '../../state/draftsByCustomerDesign';
import type { AppThunk } from '../../state/types';
import { customerDesignGetRequest } from '../design/loading/customerDesigns';
import { sendDesignToBackend } from '../design/saving/sendDesignToBackend';

/** Birth posters that another phone saved wrongly: here is no draft of them to mend. */
export const mendPostersInCart = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  // Read once, before the first request: what changes in the basket or the drafts during the loop
  // is not seen.
  const { cart, draft: drafts } = getState();
  for (const { customerDesignId, productTypeId } of flattenCartItems(cart)) {
    if (!customerDesignId || !isBirthPosterTypeId(productTypeId)) continue;
    if (draftOfCustomerDesign(drafts, customerDesignId)) continue;
    const { structure, ...saved } = await customerDesignGetRequest(customerDesignId);
    const { pages } = convertPublicDesignPages(structure, false);
    // The order matters: saved fields override the defaults, and the converted pages come last.
    const design = { ...defaultState, ...saved, customerDesignId, pages } as DesignStructure;
    const mended = mendDesign(design);
    // The same object back means nothing to send. A failed request ends the loop, leaving later
    // items as they were.
    if (mended !== design) await dispatch(sendDesignToBackend(mended));
  }
};
