import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { getChangedFields } from '../../design/structure/record/records';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { delay } from '../../helpers/delay';
import { BMAlert } from '../../platform/alert';
import * as designStructure from '../../state/designStructure';
import { setPages } from '../../state/designStructure';
import type { AppThunk } from '../../state/types';
import { describeFailure } from '../api/describeFailure';
import { changeDesign } from '../design/changeDesign';
import { rememberLoad } from '../design/loading/latestLoad';
import { mergePhotosIntoBookPages } from './mergePhotosIntoBookPages';

const PAUSE = 500;

/**
 * Brings the book's pages in line with its photos. With `shouldClear` they go first, so that the
 * screens that show them begin anew; they come back when the change fails. Resolves with whether the
 * book has the photos now; otherwise the customer has been told why.
 */
export const updatePages =
  (photos: SourcePhoto[], shouldClear = true): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isWanted = rememberLoad();
    const merge = (design: DesignStructure) => mergePhotosIntoBookPages(design, photos);
    const tell = (failure: unknown) => {
      if (isWanted()) BMAlert(describeFailure(failure));
      return false as const;
    };
    if (!shouldClear) return dispatch(changeDesign(merge)).then(isWanted, tell);

    const design = getState().designStructure;
    dispatch(setPages([]));
    const { pages: none } = getState().designStructure;
    await delay(PAUSE);
    const merged = await merge(design).catch(tell);
    // Another design was opened meanwhile.
    if (getState().designStructure.pages !== none) return false;
    const { pages } = merged || design;
    dispatch(designStructure.setData({ ...(merged && getChangedFields(design, merged)), pages }));
    return merged !== false;
  };
