/*
 * Refills the shared photo selection from the design in the editor after new design data was set.
 * The payload merely gates the step: products that match a test in the list, and designs already
 * in the cart, leave the selection as it was.
 */
import { DAY } from '../../../cache/timeUnits';
import { getDesignProductTypeId } from '../../../design/structure/record/getDesignProductTypeId';
import {
  isCanvasTypeId,
  isFamilyPlannerTypeId,
  isPhotobookTypeId,
  isWallCalendarTypeId,
} from '../../../products/productTypePredicates';
import type * as designStructure from '../../../state/designStructure';
import { isPresentInCartSelector } from '../../../state/designStructureSelectors';
import * as publicDesignPhotoSelection from '../../../state/publicDesignPhotoSelection';
import type { AppThunk } from '../../../state/types';

const choosesOwnPhotos = [
  isPhotobookTypeId,
  isWallCalendarTypeId,
  isFamilyPlannerTypeId,
  isCanvasTypeId,
];

/** Offers the photos of a card or the like for the next template, too, for a day. */
export const recentDesignPhotosStep =
  ({ payload }: ReturnType<typeof designStructure.setData>): AppThunk =>
  (dispatch, getState) => {
    if (!payload || !('photos' in payload)) return;
    // The photos come from the store, not from the payload, so the reducer must have run before
    // this step.
    const state = getState();
    const productTypeId = getDesignProductTypeId(state.designStructure);
    if (choosesOwnPhotos.some((test) => test(productTypeId))) return;
    if (isPresentInCartSelector(state)) return;

    const now = Date.now();
    // A missing or zero stamp becomes now, which gives age 0 and keeps the photo. One stamped
    // exactly DAY ago is dropped.
    const photos = (state.designStructure.photos ?? [])
      .map((photo) => ({ ...photo, addedToSelectionAt: photo.addedToSelectionAt || now }))
      .filter(({ addedToSelectionAt }) => now - addedToSelectionAt < DAY);
    dispatch(publicDesignPhotoSelection.setPhotos(photos));
  };
