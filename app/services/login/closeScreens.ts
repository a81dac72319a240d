import { getTabRouteName, NavigationService } from '../../navigation/NavigationService';
import { alertStack } from '../../platform/alert/alertStack';
import { paymentSheet } from '../../platform/cardPayment/paymentSheet';
import type { AppThunk } from '../../state/types';
import { userSelectors } from '../../state/userSelectors';

/**
 * As a customer's login ends: every tab begins anew, in the same one as before. What the screens held
 * (a typed address, an order, a credit) goes with them, in all tabs and windows.
 */
export const closeScreens = (): AppThunk<Promise<void>> => async (_dispatch, getState) => {
  if (!userSelectors.isLogged(getState())) return;
  paymentSheet.cancel();
  for (const { id, buttons } of alertStack.get()) {
    alertStack.remove(id);
    // Other code may be waiting for the customer's choice.
    buttons.find(({ style }) => style === 'cancel')?.onPress?.();
  }
  const tab = getTabRouteName();
  if (!tab) return; // still in the intro
  NavigationService.instance?.resetRoot({
    routes: [{ name: 'TabBarScreen', state: { routes: [{ name: tab }] } }],
  });
};
