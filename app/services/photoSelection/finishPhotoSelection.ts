/*
 * Hands the chosen photos to the thunk that the table of purposes names, then moves the customer
 * to the next screen. Sizes are corrected in the selection first, because that is where the photos
 * are taken from. Placing them is started but not awaited, so navigation follows at once.
 */
import type { NavigationAction } from '@react-navigation/native';
import { backAction, resetNavigationAction } from '../../navigation/actions';
import {
  getRootRouteName,
  getStackRoutes,
  NavigationService,
} from '../../navigation/NavigationService';
import { resetCurrentTabNavigation } from '../../navigation/resets';
import { productTypeFromTypeId } from '../../products/productTypePredicates';
import * as storagePhotoSelection from '../../state/storagePhotoSelection';
import type { AppThunk } from '../../state/types';
import { fixPhotosDimensions } from '../design/loading/fixPhotosDimensions';
import type { AddMode } from '../photobook/AddMode';
import { fixInstagramPhotoSizes } from './fixInstagramPhotoSizes';
import type { PickerParams } from './PickerParams';
import { PHOTO_PURPOSES } from './photoPurposes';

export interface FinishOptions {
  params: PickerParams;
  addmode?: AddMode;
}

export type NavigationDispatch = (action: NavigationAction) => void;

/** Puts the chosen photos where they are wanted, and leads on from the pickers. */
export const finishPhotoSelection =
  (
    { params, addmode }: FinishOptions,
    dispatchNavigation: NavigationDispatch = NavigationService.dispatch,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // The purpose's own route wins; the caller's counts where the table names none, as for
    // `framePhoto`.
    const { apply, above, returnRoute = params.returnRoute } = PHOTO_PURPOSES[params.purpose];
    await dispatch(fixInstagramPhotoSizes());
    // The photos of a new book are measured while the next screen is open.
    if (params.purpose !== 'newBook') {
      // Read after the Instagram sizes are in, so that they are not overwritten.
      const { photos } = getState().storagePhotoSelection;
      dispatch(storagePhotoSelection.setPhotos(await fixPhotosDimensions(photos)));
    }
    if (params.shouldResetNavigation) resetCurrentTabNavigation(dispatchNavigation);
    if (above && getStackRoutes().some(({ name }) => name === above)) {
      NavigationService.dispatch(backAction(above));
    }
    // Settled before `apply` starts, which may change the design it is read from.
    const editedDesignType =
      params.editedDesignType || productTypeFromTypeId(getState().designStructure.productTypeId);
    // A failure ends here: the customer has moved on, and an uncaught rejection would go
    // unhandled.
    dispatch(apply(params, addmode)).catch(() => {});

    if (returnRoute) {
      const action = backAction(returnRoute, { ...params, editedDesignType });
      if (action) dispatchNavigation(action);
      return;
    }
    const { bookTitle, isSpread, shouldBeginCheckout } = params;
    const book = { isSpread, shouldBeginCheckout, editedDesignType };
    // An empty title counts as written; only a missing one leads to the title screen.
    if (bookTitle === undefined) {
      NavigationService.navigate('SelectBookTitle', {
        ...book,
        purpose: 'newBook',
        isBookBegun: true,
      });
    } else {
      NavigationService.dispatch(resetNavigationAction(getRootRouteName() ?? [], null, true));
      NavigationService.navigate('ViewPhotobook', book);
    }
  };
