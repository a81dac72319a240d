import { tr } from '../../../../localisation/tr';
import { getLeafRouteName } from '../../../../navigation/NavigationService';
import { BMAlert } from '../../../../platform/alert';
import { trackAnalyticsEvent } from '../../../../services/analytics/trackAnalyticsEvent';
import {
  buildCrossSellEventName,
  type CrossSellButtonType,
} from '../../../../services/crossSell/buildCrossSellEventName';

/** Runs what a card offers, and offers to try again when it fails. */
export async function runCrossSellAction(
  productTypeId: number,
  button: CrossSellButtonType,
  work: () => Promise<unknown>,
) {
  trackAnalyticsEvent(buildCrossSellEventName(productTypeId, button));
  try {
    await work();
  } catch {
    // Trying again would take the place of a design that is being edited.
    if (getLeafRouteName() !== 'ReviewOrder') return;
    BMAlert(
      tr('crosssell.error_alert.title'),
      tr('crosssell.error_alert.description'),
      [
        {
          text: tr('common.try_again'),
          onPress: () => runCrossSellAction(productTypeId, button, work),
        },
        { text: tr('common.cancel'), style: 'cancel' },
      ],
      { cancelable: true },
    );
  }
}
