import { findPosterBindingItem } from '../../../products/frames';
import { productItemSelector } from '../../../state/appLandingSelectors';
import { adjustPages, setSagaData } from '../../../state/designStructure';
import type { AppThunk } from '../../../state/types';
import { addDesignBackgrounds } from '../addDesignBackgrounds';

/**
 * Shows the pages in the frame that is chosen now, or without one. With `isOpening` that is no change
 * of the customer's, and what was shown before stays where the frame's picture can't be had.
 */
export const refreshFrameBackgrounds =
  (isOpening = false): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { pages, posterBindingProductId } = getState().designStructure;
    const variant = productItemSelector(getState());
    const frame = findPosterBindingItem(variant, posterBindingProductId);
    const bare = pages.map((page) =>
      page.designBackground ? { ...page, designBackground: undefined } : page,
    );
    const shown =
      variant && frame
        ? await addDesignBackgrounds(isOpening ? pages : bare, variant.internalUid, {
            force: true,
            bundledUid: frame.internalUid,
          })
        : bare;
    const now = getState().designStructure;
    // Whoever chose another frame meanwhile gets that one.
    if (now.posterBindingProductId !== posterBindingProductId) return;
    const scenes = new Map(shown.map((page) => [page.uuid, page.designBackground]));
    const framed = now.pages.map((page) =>
      scenes.has(page.uuid) && page.designBackground !== scenes.get(page.uuid)
        ? { ...page, designBackground: scenes.get(page.uuid) }
        : page,
    );
    dispatch(isOpening ? setSagaData({ pages: framed }) : adjustPages(framed));
  };
