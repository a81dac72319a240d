import { isWallCalendarTypeId } from '../../products/productTypePredicates';
import { productTypeIdSelector } from '../../state/designStructureSelectors';
import type { AppThunk } from '../../state/types';
import { AddMode } from '../photobook/AddMode';
import { designContainsEmptyFramesSelector } from './designContainsEmptyFramesSelector';
import { showFillEmptyLayoutsAlert, showPhotosOrderAlert } from './finishingQuestions';
import { isBookReturnRoute, type PickerParams } from './PickerParams';

type Finish = (addMode: AddMode, shouldFillEmptyPages: boolean) => void;

/** Asks what the customer has to say about the photos before they are handed over, if anything. */
export const askHowToFinish =
  (params: PickerParams | undefined, asksForOrder: boolean, finish: Finish): AppThunk =>
  (_dispatch, getState) => {
    const state = getState();
    if (asksForOrder && isBookReturnRoute(params)) {
      showPhotosOrderAlert({ callback: (addMode) => finish(addMode, false) });
    } else if (
      params?.addMorePhotosMode &&
      isWallCalendarTypeId(productTypeIdSelector(state)) &&
      designContainsEmptyFramesSelector(state)
    ) {
      showFillEmptyLayoutsAlert({ callback: finish });
    } else finish(AddMode.CHRONOLOGICALLY, false);
  };
