import { setFrameTextContent } from '../../state/pageEditor';
import type { AppThunk } from '../../state/types';
import { addTextFrame } from '../design/addTextFrame';
import { editPage, savePages } from './pageEditorThunks';
import { isLatestBookOpened, titleLatestBook } from './startBook';

/** Writes the title on the cover; on that of a book that is still being made as soon as it is there. */
export const addTitleForCover =
  (title: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const getCover = () => getState().designStructure.pages[0];
    if (!getCover() && !(await isLatestBookOpened())) {
      titleLatestBook(title);
      return;
    }
    // Books that lie flat come without a text on their cover.
    if (getCover()?.frameTextMap.length === 0) dispatch(addTextFrame(0, true));
    dispatch(editPage(0));
    dispatch(setFrameTextContent(0, 0, title));
    dispatch(savePages());
  };
