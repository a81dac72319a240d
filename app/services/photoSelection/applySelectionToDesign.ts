/*
 * Brings the photos chosen in a picker into the current design: into one given frame, into the
 * empty frames, or just into the design's list of photos. The thunks read the selection and the
 * design from the state, let `fillEmptyPhotoFrames` hand out photos page by page, and store the
 * new pages before the new list of photos. `fillPage` rebuilds a single page, keeping its frames,
 * images and placements in step.
 */
import { createImageFrame, replacePhotoOnPage } from '../../design/structure/pages/pageUpdates';
import { followPhotos, tellCaptions } from '../../design/structure/pages/photoCaptions';
import { pruneSavedLayouts } from '../../design/structure/pages/savedLayouts';
import type {
  DesignImage,
  DesignStructure,
  LayoutFrame,
  PageLayout,
  PageRecord,
} from '../../design/structure/record/DesignStructure';
import {
  getImageFrames,
  getTextFrames,
  sortFramesByPosition,
} from '../../design/structure/record/frames';
import { getDesignProductTypeId } from '../../design/structure/record/getDesignProductTypeId';
import { padWithSampleImages, photosToDesignImages } from '../../design/structure/record/images';
import { withoutPhotos } from '../../design/structure/record/photoIdentity';
import { mapChanged } from '../../design/structure/record/records';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { isCalendarTypeId } from '../../products/productTypePredicates';
import * as designStructure from '../../state/designStructure';
import { setPage } from '../../state/designStructure';
import type { AppThunk } from '../../state/types';
import { applyLayoutByProductType } from '../design/layoutThunks';
import { templateArrival } from '../design/loading/templateArrival';
import { setPhotos } from '../design/photoThunks';
import { AddMode } from '../photobook/AddMode';
import {
  designContainsEmptyFramesSelector,
  listEmptyFrames,
} from './designContainsEmptyFramesSelector';
import { showFillEmptyLayoutsAlert } from './finishingQuestions';
import { appendSelectionToPhotos, getAddedPhotos, withTimeOfSelection } from './photoLists';
import { sortPhotosByTimestamp } from './sortPhotos';

/** The filled frames first, each with its photo as it was cropped, then the others with new ones. */
function fillPage(
  page: PageRecord,
  emptyFrames: LayoutFrame[],
  newImages: DesignImage[],
): PageRecord {
  const frames = getImageFrames(page);
  const filled = frames.flatMap((frame, index) => {
    // Compared by identity: `emptyFrames` must hold the very objects that `getImageFrames` returns
    // for this page, or a frame would count as filled.
    if (emptyFrames.includes(frame)) return [];
    const placement = page.frameImageMap[index]!;
    return [{ frame, placement, image: page.images[placement.imageIdx!]! }];
  });
  const sorted = sortFramesByPosition(emptyFrames);
  // With 2 photos for 3 empty frames, the third gets a sample image, so each frame has an image to
  // point to.
  const images = padWithSampleImages(newImages, sorted.length).map((image, index) => {
    // A frame without a placement or an image leads to index -1 and so to the empty object; the
    // new image then keeps its own `isLocked`.
    const placement = page.frameImageMap[frames.indexOf(sorted[index]!)];
    // Of the frame: whether it can be moved.
    const { isLocked = image.isLocked } = page.images[placement?.imageIdx ?? -1] ?? {};
    return { ...image, isLocked };
  });
  // Frames, images and placements are all listed in the same order, filled ones first, because
  // they refer to each other by index. With 2 filled and 2 empty frames, the kept placements point
  // to images 0 and 1, the new ones to 2 and 3.
  return pruneSavedLayouts({
    ...page,
    layout: {
      ...page.layout,
      frames: [...filled.map(({ frame }) => frame), ...sorted, ...getTextFrames(page)],
    },
    images: [...filled.map(({ image }) => image), ...images],
    frameImageMap: [
      ...filled.map(({ placement }, imageIdx) => ({ ...placement, imageIdx })),
      ...createImageFrame(sorted, images).map((placement, index) => ({
        ...placement,
        imageIdx: filled.length + index,
      })),
    ],
  });
}

const MONTHS = 12;

/** Puts the photos into the frames that have none, page by page, the oldest photo first. */
function fillEmptyPhotoFrames(
  design: DesignStructure,
  photos: readonly SourcePhoto[],
): PageRecord[] {
  const queue = photosToDesignImages(sortPhotosByTimestamp(photos, true));
  const productTypeId = getDesignProductTypeId(design);
  const empty = listEmptyFrames(design.pages, productTypeId);
  // Twelve photos are for the months: the first is on the cover, too.
  const hasPhotoEachMonth = queue.length === MONTHS && empty.flat().length === MONTHS + 1;
  // The queue grows to 13, one photo for each empty frame. With any other number of photos or
  // frames nothing is doubled.
  if (isCalendarTypeId(productTypeId) && hasPhotoEachMonth) queue.unshift(queue[0]!);
  return mapChanged(design.pages, (page, pageIndex) => {
    const frames = empty[pageIndex]!;
    // Takes photos off the front of the queue, so the pages must be visited in order. With 5
    // photos and three pages of 2 empty frames, the pages get 2, 2 and 1. A page that gets none is
    // returned unchanged.
    const images = queue.splice(0, frames.length);
    if (images.length === 0) return page;
    // The captions are settled on the page before it is filled; `followPhotos` then gets both that
    // page and the filled one.
    const known = tellCaptions(design, page);
    return followPhotos(design, known, fillPage(known, frames, images));
  });
}

/** Those that no page shows yet. */
const getWaitingPhotos = ({ pages, photos }: DesignStructure, chosen = photos) =>
  withoutPhotos(
    chosen,
    pages.flatMap(({ images }) => images),
  );

/**
 * 0 is a valid index, so a plain truth test would miss the first page or frame.
 */
const isIndex = (index: number | null | undefined): index is number => index != null && index >= 0;

/**
 * Only the first chosen photo goes into the frame, but the whole selection joins the design's
 * photos. Without such a page or any photo, nothing changes.
 */
const fillFrame =
  (pageIndex: number, frameIndex: number, addMode: AddMode): AppThunk =>
  (dispatch, getState) => {
    const selection = withTimeOfSelection(getState().storagePhotoSelection.photos);
    const { pages, photos } = getState().designStructure;
    const page = pages[pageIndex];
    if (!page || !selection[0]) return;
    // First the page: a photo that it shows is not uploaded in full.
    dispatch(setPage(pageIndex, replacePhotoOnPage(page, frameIndex, selection[0])));
    dispatch(setPhotos(appendSelectionToPhotos(selection, photos, addMode)));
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
    // Both indexes are needed; with just one, the photos are treated as meant for no particular
    // frame. On this path `shouldFillEmptyFrames` has no effect.
    if (isIndex(pageIndex) && isIndex(frameIndex)) {
      return dispatch(fillFrame(pageIndex, frameIndex, addMode));
    }
    const selection = withTimeOfSelection(getState().storagePhotoSelection.photos);
    if (shouldFillEmptyFrames) {
      const design = getState().designStructure;
      const added = getAddedPhotos(selection, design.photos, addMode);
      // Photos new to the design go first. If there are none, the chosen ones that no page shows
      // yet are used, so that no photo is placed twice just because it was chosen again.
      const wanted = added.length > 0 ? added : getWaitingPhotos(design, selection);
      dispatch(designStructure.setData({ pages: fillEmptyPhotoFrames(design, wanted) }));
    }
    // The selection replaces the list here, whereas `fillFrame` adds to it.
    dispatch(setPhotos(selection));
  };

/** Asks whether photos that no page shows yet go into the empty frames of the new layout. */
export const applyLayoutWithPhotos =
  (layout: PageLayout): AppThunk =>
  (dispatch, getState) => {
    dispatch(applyLayoutByProductType(layout));
    // Read after the layout was applied, as that may have changed which photos are shown and which
    // frames are empty.
    const hasWaiting = getWaitingPhotos(getState().designStructure).length > 0;
    if (!hasWaiting || !designContainsEmptyFramesSelector(getState())) return;
    showFillEmptyLayoutsAlert({
      callback(_addMode, shouldFill) {
        if (!shouldFill) return;
        // Read anew when the customer answers: the design may have changed while the question was
        // open.
        const design = getState().designStructure;
        const pages = fillEmptyPhotoFrames(design, getWaitingPhotos(design));
        dispatch(designStructure.setData({ pages }));
      },
    });
  };

/** Fills a template that was opened for the photos. */
export const fillDesignWithSelection =
  (extraFields: Partial<DesignStructure> = {}): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Taken before the wait for the template, so that a later change of the selection doesn't
    // matter.
    const chosen = getState().storagePhotoSelection.photos;
    if (!(await templateArrival())) return;
    const design = getState().designStructure;
    if (!design.pages?.length) return;
    // `pages` comes last and wins over any pages in `extraFields`.
    dispatch(
      designStructure.setData({ ...extraFields, pages: fillEmptyPhotoFrames(design, chosen) }),
    );
    dispatch(setPhotos(withTimeOfSelection(chosen)));
  };
