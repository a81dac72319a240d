/*
 * Adds the shown product to the basket and decides which screen follows. A press runs addToBasket,
 * which sends a frame straight to the cart and leaves other products to addDesign. From there the
 * way leads to the wallpaper editor, the page of frames, the order flow, the membership offer or
 * the basket. goOn chooses among the last three, and the page of frames returns to it through a
 * ref once the customer has answered.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { useLatest } from '../../helpers/useLatest';
import { tr } from '../../localisation/tr';
import { NavigationService } from '../../navigation/NavigationService';
import { resetAndGoToScreen } from '../../navigation/resets';
import { BMAlert } from '../../platform/alert';
import { EditCustomerDesignMode } from '../../products/EditCustomerDesignMode';
import { SpotFinishEnum, TrimIdEnum } from '../../products/finishes';
import { PLACEMENT_CARD_PRODUCT_TYPE_ID } from '../../products/productTypeIds';
import {
  isFrameTypeId,
  isNotEditableTypeId,
  isPublicNonPersonalizedProductType,
  isWallpaperTypeId,
} from '../../products/productTypePredicates';
import { alertFailedAdd } from '../../services/cart/alertFailedAdd';
import { cartAddPublicDesign, cartProductAdd } from '../../services/cart/cartAdd';
import { openDesign } from '../../services/designLists/openDesign';
import { useFreeBmPlusEnabled } from '../../services/membership/useFreeBmPlusEnabled';
import { usePersonalizedBMPlus } from '../../services/membership/usePersonalizedBMPlus';
import {
  bmPlusIsInTheCart,
  isBmPlusBlockedSelector,
  isBmPlusInTheBasketSelector,
  isBmPlusLegacySelector,
  isBmPlusSubscribedSelector,
} from '../../state/bmPlusSelectors';
import { artisticPostersOrderFlowModalDisabledSelector } from '../../state/globalSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { chooseFrame } from './DesignChoices';
import { keyOf } from './describeDesignPage';
import type { DesignPage } from './useDesignPage';

/** Everything between the button that buys and the basket. */
export function useAddToBasket(page: DesignPage) {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const { categoryId, design, frames, productId, productTypeId, row } = page;
  // The 1 is never bought: without a row addToBasket returns before it adds anything.
  const quantity = row?.q ?? 1;
  const [isAdding, setIsAdding] = useState(false);
  // A ref beside the state, because isAdding changes only with the next render. Two quick presses
  // in one render would both read false there, while the ref is already true for the second.
  const isRunning = useRef(false);
  const [isOrderFlowShown, setIsOrderFlowShown] = useState(false);

  const { result: offer } = usePersonalizedBMPlus(categoryId, productTypeId);
  const isMembershipInBasket = useSelector(
    (state) => isBmPlusInTheBasketSelector(state) || bmPlusIsInTheCart(state),
  );
  // While it is given away there is nothing to sell on the way.
  const isFree = useFreeBmPlusEnabled();
  const isOrderFlowPossible = isNotEditableTypeId(productTypeId) || page.isReadyMade;
  // A subscriber gets the order flow only on a legacy membership. A membership in the cart, a
  // blocked one, or a product that is neither uneditable nor ready made rules it out for
  // everybody.
  const isOrderFlowAllowed = useSelector(
    (state) =>
      (isBmPlusLegacySelector(state) || !isBmPlusSubscribedSelector(state)) &&
      !bmPlusIsInTheCart(state) &&
      !isBmPlusBlockedSelector(state) &&
      isOrderFlowPossible,
  );
  const isOrderFlowOff = useSelector(artisticPostersOrderFlowModalDisabledSelector);

  const goToBasket = resetAndGoToScreen(NavigationService, 'BasketTab');

  /** The membership may be offered in between. */
  function pass(step: () => void | Promise<void>) {
    // When the offer is shown, the step is handed over as a callback and pass returns at once, so
    // isAdding ends before the customer has decided.
    if (!offer?.displayUpsellPopup || isMembershipInBasket || isFree) return step();
    navigation.navigate('AccountPlusUpsellModal', { navigateCallback: step, upsellData: offer });
  }

  function goOn() {
    // Comes before the check of isOrderFlowAllowed, so frames never open the order flow. The last
    // way, straight to the basket, skips the membership offer.
    if (isOrderFlowOff || isFrameTypeId(productTypeId)) return pass(goToBasket);
    if (isOrderFlowAllowed) return setIsOrderFlowShown(true);
    return goToBasket();
  }

  // The page of frames is left much later, when more may be known of the membership.
  const latestGoOn = useLatest(goOn);

  const offerFrames = (orderItemId: number, posterBindingProductId?: number) =>
    navigation.navigate('AbstractFramesUpsell', {
      categoryId,
      productId: productId!,
      designId: keyOf(design),
      orderItemId,
      quantity,
      posterBindingProductId,
      // An id of 0 or none matches no item, so chooseFrame is then called with undefined.
      onChoosePosterBindingId: (id) =>
        page.choose(chooseFrame(frames.bundle?.items?.find((item) => id && item.productId === id))),
      onCloseAbstractFrames: (isAnswered) => {
        // Closing the page without an answer leads nowhere further; the customer stays on the
        // design.
        if (isAnswered) latestGoOn.current();
      },
    });

  async function addDesign() {
    const isWallpaper = isWallpaperTypeId(productTypeId);
    const { spotFinishId, trimId, extraParams } = design;
    // Finishes that are UNDEFINED go out as null, and so does a frame id of 0, which stands for no
    // frame.
    const added = await dispatch(
      cartAddPublicDesign({
        encPublicDesignId: String(keyOf(design)),
        categoryId,
        quantity,
        spotFinishId: spotFinishId === SpotFinishEnum.UNDEFINED ? null : spotFinishId,
        trimId: trimId === TrimIdEnum.UNDEFINED ? null : trimId,
        extraParams,
        productId: isPublicNonPersonalizedProductType(productTypeId) ? productId : null,
        bundleProductId: frames.productId || null,
        withIds: isWallpaper,
      }),
    );
    // Wallpaper leaves here for its editor, so neither frames nor the order flow are offered for
    // it.
    if (isWallpaper) {
      // It is in the basket all the same, from where it can be fitted.
      if (!added.customerDesignId) return goToBasket();
      dispatch(
        openDesign({
          customerDesignId: added.customerDesignId,
          productTypeId,
          mode: EditCustomerDesignMode.WALLPAPER,
          pageNumber: 0,
          quantity: 1,
          categoryId,
          publicDesignId: added.encPublicDesignId,
        }),
      );
      return;
    }
    if (added.isBundleMissing) {
      // The poster is in the basket without the frame that was paid for on this page.
      alertFailedAdd(undefined);
      // The frame chosen before is passed along, and unlike below no membership offer comes in
      // between.
      if (frames.bundle) return offerFrames(added.orderItemId, frames.productId);
      return goToBasket();
    }
    // The page of frames needs the orderItemId, so the design is added first. With a bundle and
    // productId 0 it opens; with a frame already chosen goOn runs instead.
    if (frames.bundle && !frames.productId) return pass(() => offerFrames(added.orderItemId));
    await goOn();
  }

  async function addToBasket() {
    if (isRunning.current || !productId || !row) return;
    // Stands before isRunning is set, as this return doesn't pass through the finally that frees
    // it.
    if (productTypeId === PLACEMENT_CARD_PRODUCT_TYPE_ID) {
      BMAlert('', tr('common.product_only_available_on_web'), [{ text: tr('common.ok') }]);
      return;
    }
    isRunning.current = true;
    setIsAdding(true);
    try {
      if (isFrameTypeId(productTypeId)) {
        await dispatch(cartProductAdd({ quantity, productId, categoryId }));
        // Awaited inside the try, so a failure on the way onward is reported like a failed add.
        await goOn();
      } else {
        await addDesign();
      }
    } catch (failure) {
      setIsOrderFlowShown(false);
      alertFailedAdd(failure);
    } finally {
      // In finally, because addDesign has several early returns and may throw; otherwise the
      // button would stay locked.
      isRunning.current = false;
      setIsAdding(false);
    }
  }

  return {
    addToBasket,
    isAdding,
    /** Sold from this page at all. */
    isSold: isWallpaperTypeId(productTypeId) || isOrderFlowPossible,
    isOrderFlowAllowed,
    isOrderFlowShown,
    closeOrderFlow: () => setIsOrderFlowShown(false),
  };
}
