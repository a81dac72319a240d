/*
 * Shows an alert with two buttons and tells the caller through onDone which one was pressed.
 * Opening, cancelling and a successful opt-in are each tracked.
 */
import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import type { AppThunk } from '../../state/types';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { optInToEmail } from './optInToEmail';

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
          // Comes before the request, so the caller goes on without waiting and hears true even if
          // the opt-in fails later. Such a failure is swallowed here, and the opt-in event is
          // tracked after success alone.
          onDone(true);
          dispatch(optInToEmail()).then(
            () => trackAnalyticsEvent(AnalyticsEvent.FREE_DELIVERY_POP_UP_OPT_IN),
            () => {},
          );
        },
      },
    ]);
  };
