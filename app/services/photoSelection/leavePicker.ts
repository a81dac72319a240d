/*
 * Leads from the picker to the hand-over of the chosen photos. A book that can't hold them all
 * stops the customer with an alert; otherwise at most one question is asked, and its answer starts
 * the hand-over. Whoever dismisses the question stays in the picker, since the steps of leaving
 * all wait for the answer.
 */
import { getRemovedPhotos } from '../../design/structure/record/photoIdentity';
import { withFields } from '../../design/structure/record/records';
import {
  STORAGE_TYPE_FACEBOOK,
  STORAGE_TYPE_INSTAGRAM,
} from '../../design/structure/record/storageTypes';
import { isFlipbookSingleSelector } from '../../state/designStructureSelectors';
import {
  type LastUsedPhotoSelection,
  setLastUsedPhotoSelection,
} from '../../state/storagePhotoSelection';
import type { AppThunk, RootState } from '../../state/types';
import { AddMode } from '../photobook/AddMode';
import { isPhotoPrintSelector } from '../photobook/bookPhotoThunks';
import {
  countRoomForPhotos,
  isIncludedPhotosLimitExceeded,
} from '../photobook/mergePhotosIntoBookPages';
import { applySelectedPhotos } from './applySelectedPhotos';
import {
  designContainsEmptyFramesSelector,
  emptyFramesCountSelector,
} from './designContainsEmptyFramesSelector';
import {
  showFillEmptyLayoutsAlert,
  showManyPhotosAlert,
  showPhotosOrderAlert,
} from './finishingQuestions';
import { finishPhotoSelection, type NavigationDispatch } from './finishPhotoSelection';
import { maxPhotosCountSelector } from './maxPhotosCountSelector';
import type { PickerParams } from './PickerParams';
import { isBookReturnRoute, isSinglePhoto, PHOTO_PURPOSES } from './photoPurposes';

type Finish = (addMode: AddMode, shouldFillEmptyPages: boolean) => void;

/** Photos of these networks come in the order in which they were shared. */
const NETWORKS = [STORAGE_TYPE_FACEBOOK, STORAGE_TYPE_INSTAGRAM];

/** Asks what the customer has to say about the photos before they are handed over, if anything. */
const askHowToFinish =
  (params: PickerParams, storageType: string, finish: Finish): AppThunk =>
  (_dispatch, getState) => {
    const state = getState();
    // Book photos from a network skip this question and, as their purpose doesn't ask about empty
    // frames either, end in the last branch.
    if (isBookReturnRoute(params) && !NETWORKS.includes(storageType)) {
      showPhotosOrderAlert({ callback: (addMode) => finish(addMode, false) });
    } else if (
      PHOTO_PURPOSES[params.purpose].question === 'emptyFrames' &&
      emptyFramesCountSelector(state) > 1 &&
      !isPhotoPrintSelector(state)
    ) {
      showFillEmptyLayoutsAlert({ callback: finish });
    } else {
      // A single empty frame raises no question; the flag then says whether the design has one.
      finish(AddMode.CHRONOLOGICALLY, designContainsEmptyFramesSelector(state));
    }
  };

/** How many new photos the book can take, where more are chosen. */
function findMissingRoom(params: PickerParams, state: RootState) {
  // Undefined means there is nothing to object to. Zero is a real answer, a full book, so the
  // caller must compare with undefined.
  if (!isBookReturnRoute(params) || !isFlipbookSingleSelector(state)) return undefined;
  const { designStructure: design, storagePhotoSelection } = state;
  const { photos } = storagePhotoSelection;
  // Without pages there is no room to count, so the whole selection is held against the maximum.
  if (design.pages.length === 0) {
    const max = maxPhotosCountSelector(state);
    return photos.length > max ? max : undefined;
  }
  // Chosen photos count as included even if they were left out of the book before.
  const included = photos.map((photo) => withFields(photo, { excluded: false }));
  const pool = [...included, ...getRemovedPhotos(photos, design.photos)];
  // A book of 198 pages, each with a photo, and three new ones: one too many, and the answer is 2.
  return isIncludedPhotosLimitExceeded(design, pool) ? countRoomForPhotos(design, pool) : undefined;
}

interface Picker {
  params: PickerParams;
  /** What it shows: the next choice begins there. */
  source: LastUsedPhotoSelection;
  dispatchNavigation: NavigationDispatch;
  /** Once nothing is left to ask. */
  onLeave?: () => void;
}

/** The customer has chosen: the photos go where they are wanted, and the customer goes on. */
export const leavePicker =
  ({ params, source, dispatchNavigation, onLeave }: Picker): AppThunk =>
  (dispatch, getState) => {
    const room = findMissingRoom(params, getState());
    if (room !== undefined) return showManyPhotosAlert(room);
    // Several photos take the way through `applySelectedPhotos`, a single one goes straight to the
    // end.
    const hand = isSinglePhoto(params) ? finishPhotoSelection : applySelectedPhotos;
    dispatch(
      askHowToFinish(params, source.storageType, (addmode, shouldFillEmptyPages) => {
        onLeave?.();
        dispatch(
          hand({ params: { ...params, shouldFillEmptyPages }, addmode }, dispatchNavigation),
        );
        // Does not wait for the hand-over, which goes on by itself.
        dispatch(setLastUsedPhotoSelection(source));
      }),
    );
  };
