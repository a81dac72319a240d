import { getChangedFields } from '../../design/structure/record/records';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { delay } from '../../helpers/delay';
import * as designStructure from '../../state/designStructure';
import { setPages } from '../../state/designStructure';
import type { AppThunk } from '../../state/types';
import { changeDesign } from '../design/changeDesign';
import { mergePhotosIntoBookPages } from './mergePhotosIntoBookPages';

const PAUSE = 500;

/**
 * Brings the book's pages in line with its photos. With `shouldClear` they go first, so that the
 * screens that show them begin anew; they come back when the change fails.
 */
export const updatePages =
  (photos: SourcePhoto[], shouldClear = true): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!shouldClear) {
      const merge = changeDesign((design) => mergePhotosIntoBookPages(design, photos));
      await dispatch(merge).catch(() => {});
      return;
    }
    const design = getState().designStructure;
    dispatch(setPages([]));
    const { pages: none } = getState().designStructure;
    await delay(PAUSE);
    const merged = await mergePhotosIntoBookPages(design, photos).catch(() => design);
    // Another design was opened meanwhile.
    if (getState().designStructure.pages !== none) return;
    dispatch(designStructure.setData({ ...getChangedFields(design, merged), pages: merged.pages }));
  };
