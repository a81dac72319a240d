/*
 * Changes the photos of the open design: its list of photos and the frames on its pages.
 * Replacing, swapping and adding compute the new design from the current state and store it at
 * once. Moving and removing go through changeDesign and resolve with a boolean. As their callback
 * gets a design of its own, they remember the frame and the target page beforehand and look them
 * up again in that design.
 */
import { replacePhotoInFrameHelper } from '../../design/structure/pages/pageUpdates';
import {
  addPhotoFrameToExistingPageHelper,
  swapPhotosHelper,
} from '../../design/structure/pages/photoUpdates';
import { getCustomerDesignId } from '../../design/structure/record/getCustomerDesignId';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import * as designStructure from '../../state/designStructure';
import type { AppThunk } from '../../state/types';
import { uploadDesignPhotos } from '../upload/uploadDesignPhotos';
import { cancelRemovedPhotoUploads } from './cancelRemovedPhotoUploads';
import { changeDesign } from './changeDesign';
import { rememberFrame, rememberPage } from './findAgain';
import {
  movePhotoFrameToExistingPageHelper,
  movePhotoFrameToNewPageHelper,
  removePhotoFrameFromPageHelper,
} from './movePhotoFrames';

export const setPhotos =
  (photos: SourcePhoto[]): AppThunk =>
  (dispatch, getState) => {
    // Cancelling comes before the state is read, so the uploads start from whatever this dispatch
    // leaves behind. That state still holds the old list; the new one goes along as an argument.
    dispatch(cancelRemovedPhotoUploads(photos));
    const state = getState();
    // The uploads go on in the background, and editing doesn't depend on them.
    uploadDesignPhotos(photos, getCustomerDesignId(state), state).catch(() => {});
    dispatch(designStructure.setData({ photos }));
  };

/**
 * The indexes are applied to the state in the same step in which it is read, so they need no
 * looking up as they do in the moves below.
 */
export const replacePhoto =
  (pageIndex: number, frameIndex: number, photo: SourcePhoto): AppThunk =>
  (dispatch, getState) => {
    const design = getState().designStructure;
    dispatch(
      designStructure.setData(replacePhotoInFrameHelper(design, pageIndex, frameIndex, photo)),
    );
  };

export const swapPhotos =
  (pageA: number, frameA: number, pageB: number, frameB: number): AppThunk =>
  (dispatch, getState) => {
    dispatch(
      designStructure.setData(
        swapPhotosHelper(getState().designStructure, pageA, frameA, pageB, frameB),
      ),
    );
  };

export const addPhotoFrameToExistingPage =
  (pageIndex: number, photo: SourcePhoto): AppThunk =>
  (dispatch, getState) => {
    const design = getState().designStructure;
    dispatch(designStructure.setData(addPhotoFrameToExistingPageHelper(design, pageIndex, photo)));
  };

/** Moves the photo to a page of its own, before the page that stands at `newPageIndex`. */
export const movePhotoFrameToNewPage =
  (fromPageIndex: number, newPageIndex: number, frameIndex: number): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const design = getState().designStructure;
    // Both indexes hold for the design as it is at the call. They must be remembered here, outside
    // the callback, where that design is still at hand.
    const findFrame = rememberFrame(design, fromPageIndex, frameIndex);
    const findTarget = rememberPage(design, newPageIndex);
    return dispatch(
      changeDesign(async (design) => {
        const from = findFrame(design);
        const target = findTarget(design);
        // The target is an index, and 0 is a valid one, so it is compared and not tested for
        // truth. If the frame or the page can't be found, the callback returns undefined in place
        // of a changed design.
        return from && target >= 0
          ? movePhotoFrameToNewPageHelper(design, from.pageIndex, target, from.frameIndex)
          : undefined;
      }),
    );
  };

export const movePhotoFrameToExistingPage =
  (fromPageIndex: number, toPageIndex: number, frameIndex: number): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const design = getState().designStructure;
    const findFrame = rememberFrame(design, fromPageIndex, frameIndex);
    const findTarget = rememberPage(design, toPageIndex);
    return dispatch(
      changeDesign(async (design) => {
        // Both are looked up in the design given to the callback, which hides the outer one of the
        // same name. The indexes of the call may point elsewhere in it.
        const from = findFrame(design);
        const target = findTarget(design);
        return from && target >= 0
          ? movePhotoFrameToExistingPageHelper(design, from.pageIndex, target, from.frameIndex)
          : undefined;
      }),
    );
  };

/**
 * With `frameIndex` -1 the whole page goes. Resolves with whether anything was removed: only then is
 * there something to undo.
 */
export const removePhotoFrameFromPage =
  (pageIndex: number, frameIndex: number): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    // The -1 for a whole page goes through rememberFrame as well: the helper gets its frame index
    // from what is found and not from the argument.
    const findFrame = rememberFrame(getState().designStructure, pageIndex, frameIndex);
    return dispatch(
      changeDesign(async (design) => {
        const at = findFrame(design);
        // When nothing is found, that falsy result is returned as it is and the helper isn't
        // called.
        return at && removePhotoFrameFromPageHelper(design, at.pageIndex, at.frameIndex);
      }),
    );
  };
