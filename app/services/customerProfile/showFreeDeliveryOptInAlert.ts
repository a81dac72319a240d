import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import {
  communicationLevelSelector,
  updateCommunicationSuccess,
} from '../../state/customerProfile';
import type { AppThunk } from '../../state/types';
import { communcationLevelUser } from '../../state/user';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { cartGet } from '../cart/cartGet';
import { currentCustomerId } from '../login/currentUser';
import { updateCommunicationLevel } from './customerProfileRequests';
import { withEmail } from './withEmail';

const optIn = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const customerId = currentCustomerId(getState());
  const { communicationLevel } = await updateCommunicationLevel(
    withEmail(communicationLevelSelector(getState())),
  );
  if (customerId !== currentCustomerId(getState())) return;
  dispatch(communcationLevelUser(communicationLevel));
  dispatch(updateCommunicationSuccess(communicationLevel));
  dispatch(cartGet());
  trackAnalyticsEvent(AnalyticsEvent.FREE_DELIVERY_POP_UP_OPT_IN);
};

/** Offers a free membership, and so free delivery, to those who take the newsletter. */
export const showFreeDeliveryOptInAlert =
  (onDone: (isOptedIn: boolean) => void): AppThunk =>
  (dispatch) => {
    trackAnalyticsEvent(AnalyticsEvent.REVIEW_ORDER_FREE_DELIVERY);
    BMAlert(tr('choose_delivery.get_free_button'), tr('choose_delivery.get_free_modal_desc'), [
      {
        text: tr('common.cancel'),
        style: 'cancel',
        onPress: () => {
          trackAnalyticsEvent(AnalyticsEvent.FREE_DELIVERY_POP_UP_CANCEL);
          onDone(false);
        },
      },
      {
        text: tr('choose_delivery.get_free_modal_optin'),
        onPress: () => {
          onDone(true);
          dispatch(optIn()).catch(() => {});
        },
      },
    ]);
  };
