import { countFilledInnerPages } from '../../../design/structure/pages/countFilledInnerPages';
import { tr } from '../../../localisation/tr';
import { trCount } from '../../../localisation/trCount';
import { backAction } from '../../../navigation/actions';
import { getTabRouteName, NavigationService } from '../../../navigation/NavigationService';
import { BMAlert } from '../../../platform/alert';
import { MIN_PAGES_AMOUNT } from '../../../products/pageCounts';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { isCurrentDraftUpdated } from '../../../services/design/saving/drafts';
import { initPhotos } from '../../../services/photobook/bookPhotoThunks';
import { requestSaveToBackend } from '../../../state/designStructure';
import {
  designIssuesCountSelector,
  pagesSelector,
  productTypeIdSelector,
} from '../../../state/designStructureSelectors';
import { setShouldShowErrorTrayOnBack, showErrorTray } from '../../../state/errorTray';
import { actionPhotoReset } from '../../../state/storagePhotoSelection';
import type { AppThunk } from '../../../state/types';

/** The book lies in the basket, and was opened from there to be changed. */
export const isOpenedFromBasket = () => getTabRouteName() === 'BasketTab';

/** Reports that the customer goes on while photos are still on their way. */
export const checkUploadState = (): AppThunk => (_dispatch, getState) => {
  const state = getState();
  if (!state.backgroundUpload.uncompletedTasks) return;
  trackAnalyticsEvent(AnalyticsEvent.ISSUE_PHOTO_NOT_UPLOADED_YET, {
    product_id: productTypeIdSelector(state),
    product_name: 'Photobook',
  });
};

/** The shop gets the book as it is now; `fetchCart` brings the basket up to date with it. */
export const saveAndLeave =
  (fetchCart = false): AppThunk =>
  (dispatch, getState) => {
    dispatch(requestSaveToBackend({ fetchCart }));
    dispatch(checkUploadState());
    if (isCurrentDraftUpdated(getState())) dispatch(actionPhotoReset());
    NavigationService.dispatch(backAction(['OrderDetails', 'Home', 'ReviewOrder'], null, true));
  };

const saveAndGoBackTo =
  (route: 'Basket' | 'ReviewOrder'): AppThunk =>
  (dispatch) => {
    dispatch(requestSaveToBackend({ fetchCart: true }));
    dispatch(checkUploadState());
    NavigationService.dispatch(backAction(route));
  };

/** A book of the basket must stay fit for print: what it lacks comes before the way back. */
export const returnToBasket =
  (shouldBeginCheckout = false): AppThunk =>
  (dispatch, getState) => {
    const missingPhotosCount = MIN_PAGES_AMOUNT - countFilledInnerPages(pagesSelector(getState()));
    if (missingPhotosCount > 0) {
      const counts = { minimalPhotosCount: MIN_PAGES_AMOUNT, missingPhotosCount };
      const message = trCount(
        'change_photos.not_enough_photos_warning.message',
        missingPhotosCount,
        counts,
      );
      if (!shouldBeginCheckout) return BMAlert('', message);
      return BMAlert('', message, [
        {
          text: tr('view_photobook.save_to_draft'),
          onPress: () => dispatch(saveAndGoBackTo('ReviewOrder')),
        },
        {
          text: tr('change_photos.included.add_more_photos'),
          onPress: () => {
            dispatch(initPhotos());
            NavigationService.navigate('ChangePhotos');
          },
        },
      ]);
    }

    const { errorTrayShown, shouldShowErrorTrayOnBack } = getState().errorTray;
    const hasIssues = shouldShowErrorTrayOnBack && designIssuesCountSelector(getState()) > 0;
    if (errorTrayShown || hasIssues) {
      dispatch(showErrorTray(!errorTrayShown));
      return;
    }
    dispatch(setShouldShowErrorTrayOnBack(false));
    dispatch(shouldBeginCheckout ? saveAndLeave(true) : saveAndGoBackTo('Basket'));
  };
