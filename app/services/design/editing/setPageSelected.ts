import { setSpecializedState } from '../../../state/editor';
import { selectedPagesSelector } from '../../../state/editorSelectors';
import type { AppThunk } from '../../../state/types';

/** Of a sheet of labels, the pages that are changed together. */
export const setPageSelected =
  (pageIndex: number, isSelected: boolean): AppThunk =>
  (dispatch, getState) => {
    const others = selectedPagesSelector(getState()).filter((index) => index !== pageIndex);
    const selectedPages = isSelected ? [...others, pageIndex] : others;
    dispatch(setSpecializedState({ selectedPages }));
  };
