import { addImageWithFrameToPage } from '../../../design/structure/pages/addImageWithFrameToPage';
import { removeImageFrameFromPage } from '../../../design/structure/pages/frameChanges';
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { setPage } from '../../../state/designStructure';
import type { AppThunk } from '../../../state/types';

/** Puts a photo on a page, in a frame of its own. */
export const addImageToPage =
  (
    pageIndex: number,
    photo: SourcePhoto,
    place: Parameters<typeof addImageWithFrameToPage>[2],
  ): AppThunk =>
  (dispatch, getState) => {
    const page = getState().designStructure.pages[pageIndex];
    if (page) dispatch(setPage(pageIndex, addImageWithFrameToPage(page, photo, place)));
  };

/** Takes a photo or a clip-art off a page with its frame. Answers whether there was one. */
export const removeImageFrame =
  (pageIndex: number, frameIndex: number): AppThunk<boolean> =>
  (dispatch, getState) => {
    const page = getState().designStructure.pages[pageIndex];
    if (!page) return false;
    const next = removeImageFrameFromPage(page, frameIndex);
    if (next !== page) dispatch(setPage(pageIndex, next));
    return next !== page;
  };
