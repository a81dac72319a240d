import { countShownPages } from '../../design/formats/shortKey/calendarPages';
import { isPhotoFrameEmpty } from '../../design/structure/issues/frameIssues';
import { createImageFrame, replacePhotoOnPage } from '../../design/structure/pages/pageUpdates';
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
import {
  isRealImage,
  padWithSampleImages,
  photosToDesignImages,
} from '../../design/structure/record/images';
import { findPhotoPageIndex } from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { isCalendarTypeId } from '../../products/productTypePredicates';
import * as designStructure from '../../state/designStructure';
import { setPage } from '../../state/designStructure';
import type { AppThunk } from '../../state/types';
import { rememberPage } from '../design/findAgain';
import { applyLayoutByProductType } from '../design/layoutThunks';
import { fixPhotoDimensions, fixPhotosDimensions } from '../design/loading/fixPhotosDimensions';
import { templateArrival } from '../design/loading/templateArrival';
import { setPhotos } from '../design/photoThunks';
import { AddMode } from '../photobook/AddMode';
import { emptyFramesCountSelector } from './designContainsEmptyFramesSelector';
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
    if (emptyFrames.includes(frame)) return [];
    const placement = page.frameImageMap[index]!;
    return [{ frame, placement, image: page.images[placement.imageIdx!]! }];
  });
  const sorted = sortFramesByPosition(emptyFrames);
  const images = padWithSampleImages(newImages, sorted.length).map((image, index) => {
    const placement = page.frameImageMap[frames.indexOf(sorted[index]!)];
    // Of the frame: whether it can be moved.
    const { isLocked = image.isLocked } = page.images[placement?.imageIdx ?? -1] ?? {};
    return { ...image, isLocked };
  });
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
  const shown = countShownPages(design.pages.length, productTypeId);
  const empty = design.pages.map((page, pageIndex) =>
    getImageFrames(page).filter(
      (_frame, index) => pageIndex < shown && isPhotoFrameEmpty(page, index),
    ),
  );
  // Twelve photos are for the months: the first is on the cover, too.
  const hasPhotoEachMonth = queue.length === MONTHS && empty.flat().length === MONTHS + 1;
  if (isCalendarTypeId(productTypeId) && hasPhotoEachMonth) queue.unshift(queue[0]!);
  return design.pages.map((page, pageIndex) => {
    const frames = empty[pageIndex]!;
    const images = queue.splice(0, frames.length);
    return images.length > 0 ? fillPage(page, frames, images) : page;
  });
}

/** Those that no page shows yet. */
const getWaitingPhotos = (photos: readonly SourcePhoto[], { pages }: DesignStructure) =>
  photos.filter((photo) => findPhotoPageIndex(pages, photo) < 0);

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
      const design = getState().designStructure;
      const added = getAddedPhotos(selection, design.photos, addMode);
      const wanted = added.length > 0 ? added : getWaitingPhotos(selection, design);
      dispatch(designStructure.setData({ pages: fillEmptyPhotoFrames(design, wanted) }));
    }
    dispatch(setPhotos(selection));
  };

/** Whoever has chosen photos before the layout for them is asked whether they go there. */
export const applyLayoutWithPhotos =
  (layout: PageLayout): AppThunk =>
  (dispatch, getState) => {
    dispatch(applyLayoutByProductType(layout));
    const { pages, photos } = getState().designStructure;
    const isBlank = !pages.some(({ images }) => images.some(isRealImage));
    if (!isBlank || photos.length < 2 || emptyFramesCountSelector(getState()) < 2) return;
    showFillEmptyLayoutsAlert({
      callback(_addMode, shouldFill) {
        const design = getState().designStructure;
        if (!shouldFill) return;
        dispatch(designStructure.setData({ pages: fillEmptyPhotoFrames(design, design.photos) }));
      },
    });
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
    const design = getState().designStructure;
    // Another design was opened while the photos were measured.
    if (rememberPage(before, 0)(design) < 0) return;
    dispatch(
      designStructure.setData({ ...extraFields, pages: fillEmptyPhotoFrames(design, measured) }),
    );
    dispatch(setPhotos(withTimeOfSelection(measured)));
  };
