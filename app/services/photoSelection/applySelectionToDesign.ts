import { replacePhotoOnPage } from '../../design/structure/pages/pageUpdates';
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import * as designStructure from '../../state/designStructure';
import { setPage } from '../../state/designStructure';
import type { AppThunk } from '../../state/types';
import { rememberPage } from '../design/findAgain';
import { fixPhotoDimensions, fixPhotosDimensions } from '../design/loading/fixPhotosDimensions';
import { templateArrival } from '../design/loading/templateArrival';
import { setPhotos } from '../design/photoThunks';
import { AddMode } from '../photobook/AddMode';
import { fillEmptyPhotoFrames } from './fillEmptyPhotoFrames';
import { appendSelectionToPhotos, getAddedPhotos, withTimeOfSelection } from './photoLists';

const isIndex = (index: number | null | undefined): index is number => index != null && index >= 0;

const fillFrame =
  (pageIndex: number, frameIndex: number, addMode: AddMode): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const selection = withTimeOfSelection(getState().storagePhotoSelection.photos);
    const { designStructure } = getState();
    dispatch(setPhotos(appendSelectionToPhotos(selection, designStructure.photos, addMode)));
    if (!selection[0]) return;

    const findPage = rememberPage(designStructure, pageIndex);
    const photo = await fixPhotoDimensions(selection[0]);
    // The page may have changed or gone while the photo was measured.
    const design = getState().designStructure;
    const index = findPage(design);
    const page = design.pages[index];
    if (!page) return;
    dispatch(setPage(index, replacePhotoOnPage(page, frameIndex, photo)));
  };

/** The chosen photos become those of the design; one that is for a single frame goes into it. */
export const applySelectionToDesignPhotos =
  (
    pageIndex?: number | null,
    frameIndex?: number | null,
    addMode = AddMode.SELECTION,
    shouldFillEmptyFrames = false,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (isIndex(pageIndex) && isIndex(frameIndex)) {
      return dispatch(fillFrame(pageIndex, frameIndex, addMode));
    }
    const selection = withTimeOfSelection(getState().storagePhotoSelection.photos);
    if (shouldFillEmptyFrames) {
      const { pages, photos } = getState().designStructure;
      const added = getAddedPhotos(selection, photos, addMode);
      dispatch(designStructure.setData({ pages: fillEmptyPhotoFrames(pages, added) }));
    }
    dispatch(setPhotos(selection));
  };

/** Fills a template that was opened for the photos. */
export const fillDesignWithSelection =
  (extraFields: Partial<DesignStructure> = {}): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const chosen = getState().storagePhotoSelection.photos;
    if (!(await templateArrival())) return;
    const before = getState().designStructure;
    if (!before.pages?.length) return;
    const measured = await fixPhotosDimensions(chosen);
    const { pages } = getState().designStructure;
    const findPage = rememberPage(before, 0);
    // Another design was opened while the photos were measured.
    if (findPage(getState().designStructure) < 0) return;
    dispatch(
      designStructure.setData({ ...extraFields, pages: fillEmptyPhotoFrames(pages, measured) }),
    );
    dispatch(setPhotos(withTimeOfSelection(measured)));
  };
