import { latestOnly } from '../../helpers/latestOnly';
import { getCountry, getLocale } from '../../localisation/locale';
import * as clipArts from '../../state/clipArts';
import type { AppThunk } from '../../state/types';
import { fetchClipArtsWithPrices } from './requests/clipArtRequests';

const begin = latestOnly();

/**
 * Loads the next page of a category, or without an id the catalogue with the first page of each.
 * Prices depend on the product that the clip-arts go on, and on the shop: another one starts anew.
 */
export const loadClipArtCategory =
  (clipArtCategoryId?: number, productCategoryId?: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const pricedFor = [getCountry(), getLocale(), productCategoryId].join(' ');
    if (getState().clipArts.pricedFor !== pricedFor) dispatch(clipArts.reset(pricedFor));

    const state = getState();
    const known = clipArts.categorySelector(clipArtCategoryId)(state);
    const isComplete = clipArtCategoryId === undefined ? known : known?.isComplete;
    if (state.clipArts.isLoading || isComplete) return;

    const isLatest = begin();
    const store = (data: Parameters<typeof clipArts.setData>[0]) => {
      if (isLatest() && getState().clipArts.pricedFor === pricedFor) {
        dispatch(clipArts.setData(data));
      }
    };
    store({ isLoading: true });
    const query = clipArtCategoryId !== undefined && {
      clipArtCategoryId,
      limit: clipArts.CLIP_ARTS_PAGE,
      offset: clipArts.getOffsetForCategory(clipArtCategoryId)(state),
    };
    try {
      const answer = await fetchClipArtsWithPrices(query || {}, productCategoryId);
      store({ category: answer?.category, isLoading: false });
    } catch {
      store({ isLoading: false });
    }
  };
