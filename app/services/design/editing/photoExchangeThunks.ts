import { replacePhotoOnPage } from '../../../design/structure/pages/pageUpdates';
import {
  clearFrameImage,
  type FramePhotoEntry,
  getFrameKey,
  isPhotoSwapExchange,
  type PhotoExchangeMap,
  parsePhotoExchange,
} from '../../../design/structure/pages/photoExchange';
import { setPage } from '../../../state/designStructure';
import type { AppThunk } from '../../../state/types';
import { rememberPage } from '../findAgain';
import { fixPhotoDimensions } from '../loading/fixPhotosDimensions';
import { swapPhotos } from '../photoThunks';

const fixDimensions = async ({ imageData, ...entry }: FramePhotoEntry) => ({
  ...entry,
  imageData: imageData && (await fixPhotoDimensions(imageData).catch(() => imageData)),
});

/** Fills and empties frames of a page, all in one step. Answers whether that changed anything. */
export const fillPhotoFrames =
  (pageIndex: number, entries: readonly FramePhotoEntry[]): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const findPage = rememberPage(getState().designStructure, pageIndex);
    const measured = await Promise.all(entries.map(fixDimensions));
    // The customer may have gone on editing while the files were read.
    const before = getState().designStructure;
    const index = findPage(before);
    const page = before.pages[index];
    if (!page) return false;
    const filled = measured.reduce(
      (changed, { frame, imageData, rotationAngle }) =>
        imageData
          ? replacePhotoOnPage(changed, frame, imageData, rotationAngle)
          : clearFrameImage(changed, frame),
      page,
    );
    dispatch(setPage(index, filled));
    return getState().designStructure !== before;
  };

/** Gives frames what the map says. Answers whether that changed anything. */
export const applyPhotoExchange =
  (exchange: PhotoExchangeMap): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const before = getState().designStructure;
    const pages = parsePhotoExchange(exchange, before.photos, before);
    for (const [page, entries] of Object.entries(pages)) {
      const pageIndex = Number(page);
      const [first, second] = entries;
      if (first && second && isPhotoSwapExchange(entries)) {
        dispatch(swapPhotos(pageIndex, first.frame, pageIndex, second.frame));
      } else await dispatch(fillPhotoFrames(pageIndex, entries));
    }
    return getState().designStructure !== before;
  };

/** Takes a photo out of its frame, which stays. Answers whether there was one. */
export const clearPhotoFrame =
  (pageIndex: number, frameIndex: number): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(applyPhotoExchange({ [getFrameKey(pageIndex, frameIndex)]: '' }));
