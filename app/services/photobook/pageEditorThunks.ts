import { setPage } from '../../state/designStructure';
import { actionPageEditorReset, setActivePageNumber, setPageData } from '../../state/pageEditor';
import type { AppThunk } from '../../state/types';

/** Takes a page of the design to be worked on apart from it. */
export const editPage =
  (pageNumber: number): AppThunk =>
  (dispatch, getState) => {
    const pageData = getState().designStructure.pages[pageNumber];
    if (pageData) dispatch(setPageData({ pageNumber, pageData }));
    dispatch(setActivePageNumber(pageNumber));
  };

/** Writes the pages back. They go then, or the next time would undo what the design got meanwhile. */
export const savePages = (): AppThunk => (dispatch, getState) => {
  for (const [pageNumber, page] of Object.entries(getState().pageEditor.pageData)) {
    dispatch(setPage(Number(pageNumber), page));
  }
  dispatch(actionPageEditorReset());
};
