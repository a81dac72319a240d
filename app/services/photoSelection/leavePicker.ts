import {
  STORAGE_TYPE_FACEBOOK,
  STORAGE_TYPE_INSTAGRAM,
} from '../../design/structure/record/storageTypes';
import { isWallCalendarTypeId } from '../../products/productTypePredicates';
import { productTypeIdSelector } from '../../state/designStructureSelectors';
import {
  type LastUsedPhotoSelection,
  setLastUsedPhotoSelection,
} from '../../state/storagePhotoSelection';
import type { AppThunk } from '../../state/types';
import { AddMode } from '../photobook/AddMode';
import { applySelectedPhotos } from './applySelectedPhotos';
import { designContainsEmptyFramesSelector } from './designContainsEmptyFramesSelector';
import { showFillEmptyLayoutsAlert, showPhotosOrderAlert } from './finishingQuestions';
import { finishPhotoSelection, type NavigationDispatch } from './finishPhotoSelection';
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
    if (isBookReturnRoute(params) && !NETWORKS.includes(storageType)) {
      showPhotosOrderAlert({ callback: (addMode) => finish(addMode, false) });
    } else if (
      PHOTO_PURPOSES[params.purpose].question === 'emptyFrames' &&
      isWallCalendarTypeId(productTypeIdSelector(state)) &&
      designContainsEmptyFramesSelector(state)
    ) {
      showFillEmptyLayoutsAlert({ callback: finish });
    } else finish(AddMode.CHRONOLOGICALLY, false);
  };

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
  (dispatch) => {
    const hand = isSinglePhoto(params) ? finishPhotoSelection : applySelectedPhotos;
    dispatch(
      askHowToFinish(params, source.storageType, (addmode, shouldFillEmptyPages) => {
        onLeave?.();
        dispatch(
          hand({ params: { ...params, shouldFillEmptyPages }, addmode }, dispatchNavigation),
        );
        dispatch(setLastUsedPhotoSelection(source));
      }),
    );
  };
