import { fitTitles } from '../../design/structure/pages/coverTitles';
import { removeEmojis } from '../../design/structure/pages/removeEmojis';
import { trimTextContent } from '../../design/structure/pages/trimTextContent';
import { updatePageFrameText } from '../../design/structure/pages/updateFrameText';
import { setPage } from '../../state/designStructure';
import type { AppThunk } from '../../state/types';
import { addTextFrame } from '../design/addTextFrame';
import { isLatestBookOpened, titleLatestBook } from './startBook';

/** Letters of a title, for the books that limit it. */
export const MAX_TITLE_LENGTH_SINGLE = 45;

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
    const cover = getCover();
    const content = trimTextContent(removeEmojis(title));
    if (cover) dispatch(setPage(0, fitTitles(updatePageFrameText(cover, 0, { content }))));
  };
