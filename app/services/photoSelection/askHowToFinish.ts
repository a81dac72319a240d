import {
  STORAGE_TYPE_FACEBOOK,
  STORAGE_TYPE_INSTAGRAM,
} from '../../design/structure/record/storageTypes';
import { isWallCalendarTypeId } from '../../products/productTypePredicates';
import { productTypeIdSelector } from '../../state/designStructureSelectors';
import type { AppThunk } from '../../state/types';
import { AddMode } from '../photobook/AddMode';
import { designContainsEmptyFramesSelector } from './designContainsEmptyFramesSelector';
import { showFillEmptyLayoutsAlert, showPhotosOrderAlert } from './finishingQuestions';
import type { PickerParams } from './PickerParams';
import { isBookReturnRoute, PHOTO_PURPOSES } from './photoPurposes';

type Finish = (addMode: AddMode, shouldFillEmptyPages: boolean) => void;

/** Photos of these networks come in the order in which they were shared. */
const NETWORKS = [STORAGE_TYPE_FACEBOOK, STORAGE_TYPE_INSTAGRAM];

/** Asks what the customer has to say about the photos before they are handed over, if anything. */
export const askHowToFinish =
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
