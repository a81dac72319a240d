/*
 * Builds the menu entries for the membership from the state: learning more comes first, the terms
 * follow if there is a link to them, and last comes either removal or adding, never both. Removal
 * may pass through an alert first, while the other entries act at once. The array is built anew on
 * each render, so it follows the mode, the renewal and the cart.
 */
import { useNavigation } from '@react-navigation/native';
import type { SheetAction } from '../../common/modals/ActionSheet';
import { useAnswer } from '../../common/useAnswer';
import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import { alertFailedChange } from '../../services/cart/alertFailedChange';
import { isBmPlusHigherDiscountsEnabled } from '../../services/configuration/backendConfig';
import { openWebPage } from '../../services/links/openWebPage';
import { addBmPlusToCart } from '../../services/membership/addBmPlusToCart';
import { removeBmPlusFromCart } from '../../services/membership/removeBmPlusFromCart';
import { useBlackFridayEnabled } from '../../services/membership/useBlackFridayEnabled';
import { useBlackFridayTexts } from '../../services/membership/useBlackFridayTexts';
import {
  type BasketAccountPlusMode,
  basketAccountPlusModeListModes,
} from '../../state/BasketAccountPlusMode';
import {
  bmPlusDescriptionsPriceSelector,
  bmPlusDescriptionsSubscriptionSelector,
  renewalSelector,
} from '../../state/bmPlusSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { isShippingTotalAtMost } from '../../state/isShippingTotalAtMost';
import { trackLearnMore } from './trackLearnMore';

/** What can be done with the membership in the basket, or with its offer there. */
export function usePlusCardActions(
  mode: BasketAccountPlusMode | undefined,
  openGift: () => void,
): SheetAction[] {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const termsUrl = useSelector(bmPlusDescriptionsSubscriptionSelector)?.termsUrl;
  const renewal = useSelector(renewalSelector);
  const canAdd = useSelector((state) =>
    isShippingTotalAtMost(state.cart, bmPlusDescriptionsPriceSelector(state)),
  );
  const isSale = Boolean(useBlackFridayEnabled());
  const sale = useBlackFridayTexts(isSale);
  const { result: hasHigherDiscounts } = useAnswer('enabled', isBmPlusHigherDiscountsEnabled);

  // The result of the removal goes to alertFailedChange, whether or not a question came first.
  const takeOut = async () => alertFailedChange(await dispatch(removeBmPlusFromCart()));

  /** Some prices go with it. */
  function askToRemove() {
    // During a sale the alert takes its words from the sale's texts; until these are loaded, a
    // press does nothing.
    if (isSale && !sale.loaded) return;
    // With neither a sale nor higher discounts there is no loss to warn of, so it goes without a
    // question.
    if (!isSale && !hasHigherDiscounts) return takeOut();
    const [title, message] = isSale
      ? [sale.trDiscountRemoveAlertTitle, sale.trDiscountRemoveAlertMessage]
      : [tr('bm_plus_dicounts_remove_title'), tr('bm_plus_dicounts_remove_message')];
    BMAlert(
      title,
      message,
      [
        { text: tr('common.cancel'), style: 'cancel' },
        { text: tr('common.remove'), style: 'destructive', onPress: takeOut },
      ],
      { cancelable: true },
    );
  }

  const actions: SheetAction[] = [
    {
      title: tr('learn_more'),
      onPress: () => {
        trackLearnMore(mode);
        // With a gift for renewing, the caller opens its own view of it instead of the general
        // information.
        if (renewal === 'gift') openGift();
        else navigation.navigate('AccountPlusInfoModal');
      },
    },
  ];
  if (termsUrl) {
    actions.push({
      title: tr('policy.terms_conditions.title'),
      onPress: () => openWebPage(termsUrl),
    });
  }
  // Only the listed modes get the entry for removal; an undefined mode is treated like an offer,
  // which can be added only if `canAdd` holds.
  if (mode !== undefined && basketAccountPlusModeListModes.includes(mode)) {
    actions.push({
      title: tr('basket.remove_from_cart'),
      isDestructive: true,
      onPress: askToRemove,
    });
  } else if (canAdd) {
    actions.push({
      title: tr('card_preview.add_to_cart'),
      onPress: () => dispatch(addBmPlusToCart()),
    });
  }
  return actions;
}
