/*
 * Fills the store with illustrations and with the designs of one family, and picks from the latter
 * the design for a number of babies. Both loaders raise a loading flag, store the answer or the
 * error, and lower the flag either way, so a failed request ends up in the state instead of
 * rejecting. The lookup sends no request: it finds a design only after the designs have been
 * loaded.
 */
import { getBirthPosterCategoryId } from '../../../design/birthPoster/numbersOfBabies';
import { type PicturePriority, pictures } from '../../../platform/pictures';
import {
  designsSelector,
  setDesignError,
  setDesigns,
  setDesignsLoading,
  setIllustrationError,
  setIllustrations,
  setIllustrationsLoading,
} from '../../../state/birthPoster';
import type { AppThunk } from '../../../state/types';
import { fetchDesignFamilyList, fetchIllustrationList } from '../../catalogue/designFamilyRequests';

/**
 * Pictures that an illustration lacks are undefined or empty here and drop out.
 */
const preloadImages = (uris: (string | undefined)[], priority: PicturePriority = 'low') =>
  pictures.preload(uris.flatMap((uri) => (uri ? [{ uri, priority }] : [])));

export const loadBirthPosterIllustrations = (): AppThunk<Promise<void>> => async (dispatch) => {
  dispatch(setIllustrationsLoading(true));
  try {
    const { illustrations = [] } = await fetchIllustrationList();
    dispatch(setIllustrations(illustrations));
    preloadImages(
      illustrations.flatMap((each) => [
        each.thumbnailUrl,
        each.imageHorLeft?.v,
        each.imageHorRight?.v,
        each.imageVerLeft?.v,
        each.imageVerRight?.v,
      ]),
    );
  } catch (error) {
    dispatch(setIllustrationError(error));
  } finally {
    dispatch(setIllustrationsLoading(false));
  }
};

/** The same poster for other numbers of babies. */
export const loadBirthPosterDesigns =
  (categoryId: number, encPublicDesignId: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(setDesignsLoading(true));
    try {
      const { designs = [] } = await fetchDesignFamilyList(categoryId, encPublicDesignId);
      dispatch(setDesigns(designs));
    } catch (error) {
      dispatch(setDesignError(error));
    } finally {
      dispatch(setDesignsLoading(false));
    }
  };

export const getBirthPosterDesignIdForBabies =
  (numberOfBabies: number): AppThunk<string | undefined> =>
  (_dispatch, getState) => {
    const categoryId = getBirthPosterCategoryId(numberOfBabies);
    // Number() lets a category id that came as text match too. With no designs loaded, or none for
    // this category, the result is undefined.
    const design = designsSelector(getState())?.find(
      (each) => Number(each.categoryId) === categoryId,
    );
    // The encrypted id goes first; the plain one, made into text, is taken only when the other is
    // null or undefined.
    return design && String(design.designIdEncrypted ?? design.designId);
  };
