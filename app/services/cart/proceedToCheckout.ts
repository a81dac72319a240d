import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { latestOnly } from '../../helpers/latestOnly';
import { PATIENCE, within } from '../../helpers/within';
import { tr } from '../../localisation/tr';
import { getLeafRouteName, NavigationService } from '../../navigation/NavigationService';
import { BMAlert } from '../../platform/alert';
import { isPhotobookTypeId } from '../../products/productTypePredicates';
import { type CartItem, cartSetData, flattenCartItems, setCartRefreshing } from '../../state/cart';
import { draftOfCustomerDesign } from '../../state/draftsByCustomerDesign';
import { setErrorText } from '../../state/global';
import { filterSupported } from '../../state/shipmentAddresses';
import type { AppThunk } from '../../state/types';
import type { TextKey } from '../../translations/en-XX';
import { refreshAddresses } from '../addresses/refreshAddresses';
import {
  FacebookAnalyticsEvent,
  FacebookEventParameter,
  logFacebookEvents,
} from '../analytics/logFacebookEvents';
import { sameId } from '../catalogue/sameId';
import { currentUser } from '../login/currentUser';
import { loginAndNavigate } from '../login/loginAndNavigate';
import { chooseCard } from '../payment/chooseCard';
import { confirmAwaitedPhotos } from '../payment/confirmAwaitedPhotos';
import { lookAtBasket } from '../payment/confirmDesigns';
import { describeMissingPages } from '../photobook/describeMissingPages';
import { cartSetShippingMethods, findOrderAddress, sendCartTo } from './cartDeliveryThunks';
import { cartGet } from './cartGet';
import { reportInitiatedCheckout } from './reportInitiatedCheckout';

export const filterPhotobookItems = (items: readonly CartItem[]) =>
  items.filter(({ productTypeId }) => isPhotobookTypeId(productTypeId));

const beginSetUp = latestOnly();

/**
 * Gives every order an address, a way to be sent and a card, where the customer chose none that
 * stands. With `isAgain`, no card is a choice, too. Nothing is ordered meanwhile.
 */
export const cartSetupShippingAddressAndPaymentMethod =
  (isAgain = false): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const isLatest = beginSetUp();
    dispatch(cartSetData({ isBeingSetUp: true }));
    await dispatch(setUpOrder(isAgain)).finally(() => {
      if (isLatest()) dispatch(cartSetData({ isBeingSetUp: false }));
    });
  };

const setUpOrder =
  (isAgain: boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Not awaited: a payment waits for it, and by then it has mostly ended.
    dispatch(confirmAwaitedPhotos()).catch(() => {});
    // All at once: the customer waits for the slowest answer, not for one after the other.
    const card = within(PATIENCE, dispatch(chooseCard(isAgain))).catch(() => {});
    const addresses = within(PATIENCE, dispatch(refreshAddresses())).catch(() => {});
    await dispatch(cartGet());
    await addresses;
    const { carts } = getState().cart;
    const { list } = getState().shipmentAddresses;
    const address =
      findOrderAddress(getState()) ?? list.find(({ isDefault }) => isDefault) ?? list[0];
    const id = address?.shipmentAddressId;
    if (id && carts.some(({ shippingAddressId }) => !sameId(shippingAddressId, id))) {
      await dispatch(sendCartTo(id));
    }
    await dispatch(cartSetShippingMethods());
    await card;
  };

/**
 * Whoever has an address comes to the order, all others to the form for one. A phone that knows of
 * none asks the shop first: another phone may have sent one there.
 */
const openOrder = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!currentUser().customerId) {
    const seenItems = flattenCartItems(getState().cart);
    NavigationService.navigate('Login', { redirect: { routeName: 'ReviewOrder', seenItems } });
    return;
  }
  let hasAddress = getState().shipmentAddresses.list.length > 0;
  if (!hasAddress) {
    const from = getLeafRouteName();
    dispatch(setCartRefreshing(true));
    const addresses = await within(PATIENCE, dispatch(refreshAddresses())).catch(() => undefined);
    dispatch(setCartRefreshing(false));
    // They may have gone elsewhere meanwhile.
    if (getLeafRouteName() !== from) return;
    // Without an answer nobody types theirs once more: the order asks again.
    hasAddress =
      !addresses || filterSupported(addresses, getState().global.supportedCountries).length > 0;
  }
  loginAndNavigate(hasAddress ? 'ReviewOrder' : 'EditAddress');
};

/**
 * Leads from the basket to the order, unless something in the basket can't be ordered as it is. Without
 * `navigate`, only prepares the order: the customer is on another screen, and doesn't see the basket.
 */
export const proceedToCheckout =
  (navigate = true): AppThunk =>
  (dispatch, getState) => {
    const { cart, draft: drafts } = getState();
    if (!cart.canProceedToCheckout) {
      const text = tr(`cart.error.${cart.warningCode}` as TextKey);
      BMAlert('', text || tr('cart.error.BAD_REQUEST'), [{ text: tr('common.ok') }], {
        cancelable: false,
      });
      return;
    }
    const items = flattenCartItems(cart);
    for (const { customerDesignId } of filterPhotobookItems(items)) {
      const draft = draftOfCustomerDesign(drafts, customerDesignId);
      const missing = draft && describeMissingPages(draft.designStructure.pages as PageRecord[]);
      if (missing) {
        BMAlert(tr('book_summary.not_enough_pages_warning.title'), missing);
        return;
      }
    }

    dispatch(setErrorText(''));
    reportInitiatedCheckout(cart).catch(() => {});
    if (navigate) {
      dispatch(lookAtBasket(cart));
      dispatch(openOrder());
    }
    logFacebookEvents([FacebookAnalyticsEvent.FB_BEGIN_CHECKOUT], {
      [FacebookEventParameter.CONTENT_TYPE]: 'product',
      [FacebookEventParameter.CONTENT_ID]: items
        .map(({ encPublicDesignId }) => encPublicDesignId)
        .join(','),
      [FacebookEventParameter.NUM_ITEMS]: items.length,
      [FacebookEventParameter.CURRENCY]: cart.currency,
    });
    if (currentUser().customerId) dispatch(cartSetupShippingAddressAndPaymentMethod());
  };
