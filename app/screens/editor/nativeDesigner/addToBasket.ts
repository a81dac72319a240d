/*
 * Takes a saved design from the designer to the basket. A design opened from the cart is not added
 * again; its poster binding is synced where needed, and the screen goes back. Another is bought by
 * `buy`, at once or after the membership offer, and then leads to the choice of a frame or the
 * purchase flow. The design must be saved beforehand, since `buy` works from the store's design
 * data and takes no document.
 */
import { Platform } from 'react-native';
import { goBackTo } from '../../../components/headerNavigation';
import type { EditorParams, MembershipOffer } from '../../../navigation/RouteParams';
import { resetAndGoToPurchaseFlow } from '../../../navigation/resets';
import type { Navigation } from '../../../navigation/ScreenProps';
import { EditCustomerDesignMode } from '../../../products/EditCustomerDesignMode';
import {
  isApparelTypeId,
  isMugTypeId,
  isPhoneCaseTypeId,
  type ProductTypeIdLike,
} from '../../../products/productTypePredicates';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { addToCart } from '../../../services/cart/addToCart';
import { alertFailedAdd } from '../../../services/cart/alertFailedAdd';
import { syncPosterBindingToCart } from '../../../services/design/editing/syncPosterBindingToCart';
import type { AppThunk } from '../../../state/types';
import { isPosterProductTypeId } from './productKinds';

interface WayToBasket {
  navigation: Navigation;
  params: EditorParams;
  toggleLoading: (isLoading: boolean) => void;
  /** The membership, where it is to be offered first. */
  offer?: MembershipOffer;
}

function reportAdded(productTypeId: ProductTypeIdLike) {
  const {
    ADD_TO_BASKET_EDITOR_PRODUCT_PHONECASE,
    ADD_TO_BASKET_EDITOR_PRODUCT_APPAREL,
    ADD_TO_BASKET_EDITOR_PRODUCT_MUG,
  } = AnalyticsEvent;
  // The first match wins, and a product that fits none of the three kinds, such as a poster, sends
  // no event.
  if (isPhoneCaseTypeId(productTypeId)) {
    trackAnalyticsEvent(ADD_TO_BASKET_EDITOR_PRODUCT_PHONECASE);
  } else if (isApparelTypeId(productTypeId)) {
    trackAnalyticsEvent(ADD_TO_BASKET_EDITOR_PRODUCT_APPAREL);
  } else if (isMugTypeId(productTypeId)) {
    trackAnalyticsEvent(ADD_TO_BASKET_EDITOR_PRODUCT_MUG);
  }
}

/** Puts the saved design into the basket and leads on. What fails is told, and leaves the designer. */
const buy =
  ({
    navigation,
    params: { shouldBeginCheckout },
    toggleLoading,
  }: WayToBasket): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { categoryId, productTypeId, posterBindingProductId } = getState().designStructure;
    // The screen that offered the membership gives way to the designer first.
    const timer = setTimeout(toggleLoading, 100, true);
    // The timer runs during this call: an add that fails within 100 ms never brings up the loading
    // screen from here.
    const answer = await dispatch(addToCart({ quantity: 1, posterBindingProductId, categoryId }));
    if (answer?.error) {
      // Stops a cover that has not come yet; one already shown is taken down on iOS, while Android
      // leaves the screen.
      clearTimeout(timer);
      if (Platform.OS === 'android') navigation.goBack();
      else toggleLoading(false);
      return;
    }
    reportAdded(productTypeId);
    // A poster that already has a binding product has its frame, so there is nothing left to
    // choose.
    const hasFrameToChoose = isPosterProductTypeId(productTypeId) && !posterBindingProductId;
    if (hasFrameToChoose && Platform.OS === 'ios') {
      // Read from the state after the add, not from the values taken before it; `null` becomes
      // `undefined` for the route.
      const customerDesignId = getState().designStructure.customerDesignId ?? undefined;
      navigation.navigate('FrameUpsell', { shouldBeginCheckout, customerDesignId });
      return;
    }
    await dispatch(resetAndGoToPurchaseFlow(navigation, shouldBeginCheckout));
  };

/** From the designer to the basket. A design that was opened there is in it already. */
export const addDesignToCartWithNavigation =
  (way: WayToBasket): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { navigation, params, offer } = way;
    if (params.mode === EditCustomerDesignMode.FROM_CART) {
      // A failed sync is alerted but doesn't hold the customer back: the basket opens either way.
      if (isPosterProductTypeId(getState().designStructure.productTypeId)) {
        const answer = await dispatch(syncPosterBindingToCart());
        if (answer?.error) alertFailedAdd(answer.error);
      }
      goBackTo('Basket', navigation, getState);
      return;
    }
    // With an offer the thunk ends once the modal is opened, and buying waits for the modal's
    // callback. Without one, the caller's promise lasts until buying is done.
    if (!offer) return dispatch(buy(way));
    navigation.navigate('AccountPlusUpsellModal', {
      navigateCallback: () => dispatch(buy(way)),
      upsellData: offer,
    });
  };
