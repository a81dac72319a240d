import { tr } from '../../../localisation/tr';
import { backAction } from '../../../navigation/actions';
import { getTabRouteName, NavigationService } from '../../../navigation/NavigationService';
import { BMAlert } from '../../../platform/alert';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { isCurrentDraftUpdated } from '../../../services/design/saving/drafts';
import { initPhotos } from '../../../services/photobook/bookPhotoThunks';
import { describeMissingPages } from '../../../services/photobook/describeMissingPages';
import { requestSaveToBackend } from '../../../state/designStructure';
import {
  designIssuesCountSelector,
  isPresentInCartSelector,
  pagesSelector,
  productTypeIdSelector,
} from '../../../state/designStructureSelectors';
import { setShouldShowErrorTrayOnBack, showErrorTray } from '../../../state/errorTray';
import { actionPhotoReset } from '../../../state/storagePhotoSelection';
import type { AppThunk } from '../../../state/types';

/** Whether the book is in the basket and was opened from there. Books of the last order open in the same tab. */
export const isOpenedFromBasket = (): AppThunk<boolean> => (_dispatch, getState) =>
  getTabRouteName() === 'BasketTab' && isPresentInCartSelector(getState());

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

/** A book of the basket should stay fit for print: what it lacks is told before the way back. */
export const returnToBasket =
  (shouldBeginCheckout = false): AppThunk =>
  (dispatch, getState) => {
    const missing = describeMissingPages(pagesSelector(getState()));
    if (missing) {
      const before = shouldBeginCheckout ? 'ReviewOrder' : 'Basket';
      return BMAlert(tr('book_summary.not_enough_pages_warning.title'), missing, [
        {
          text: tr(shouldBeginCheckout ? 'view_photobook.save_to_draft' : 'save_exit_alert_exit'),
          onPress: () => dispatch(saveAndGoBackTo(before)),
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
