/*
 * Loads a clip art as a photo and lays it as an add-on on the page that was current when the thunk
 * started. Loading takes time, so the page is remembered first and looked up again in the design
 * as it is afterwards.
 */
import { addImageWithFrameToPage } from '../../design/structure/pages/addImageWithFrameToPage';
import { setPage } from '../../state/designStructure';
import { currentPageIndexSelector } from '../../state/editorSelectors';
import type { AppThunk } from '../../state/types';
import { rememberPage } from './findAgain';
import type { ClipArt } from './requests/clipArtRequests';
import { clipArtToAddonPhoto } from './requests/loadCustomerClipArts';

/** In the middle of what is printed, which only pages of newer products tell apart. Adds nothing when the picture can't be read. */
export const addClipArtToCurrentPage =
  (clipArt: ClipArt): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Must run before the await: by then the customer may have turned to another page or changed
    // the design.
    const findPage = rememberPage(getState().designStructure, currentPageIndexSelector(getState()));
    const photo = await clipArtToAddonPhoto(clipArt).catch(() => undefined);
    const design = getState().designStructure;
    const index = findPage(design);
    const page = design.pages[index];
    if (!photo || !page) return;
    const { visible_width: width, visible_height: height } = page.format;
    const box = page.groups?.mediabox?.find(({ name }) => name === 'Media Box') ?? {
      x: 0,
      y: 0,
      width,
      height,
    };
    // Centres the picture in the box at a third of its longer side: a box of 300 by 200 at 0, 0
    // gives x 150, y 100 and size 100.
    const place = {
      x: box.x + box.width / 2,
      y: box.y + box.height / 2,
      size: Math.max(box.width, box.height) / 3,
    };
    dispatch(setPage(index, addImageWithFrameToPage(page, photo, { ...place, type: 'addon' })));
  };
