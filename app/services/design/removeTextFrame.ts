import { layoutFrameIndexOfType } from '../../design/structure/record/frames';
import { setPage } from '../../state/designStructure';
import type { AppThunk } from '../../state/types';

/** Takes a text and its frame off a page. Answers whether there was one: only then can it be undone. */
export const removeTextFrame =
  (pageIndex: number, textFrameIndex: number): AppThunk<boolean> =>
  (dispatch, getState) => {
    const page = getState().designStructure.pages?.[pageIndex];
    const at = layoutFrameIndexOfType(page, textFrameIndex);
    if (!page?.layout || at < 0) return false;
    dispatch(
      setPage(pageIndex, {
        ...page,
        frameTextMap: page.frameTextMap.filter((_, index) => index !== textFrameIndex),
        layout: { ...page.layout, frames: page.layout.frames.filter((_, index) => index !== at) },
      }),
    );
    return true;
  };
