import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { colors } from '../../common/designSystem/colors';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { tr } from '../../localisation/tr';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { alertFailedChange } from '../../services/cart/alertFailedChange';
import { cartVoucherAdd } from '../../services/cart/cartVoucherAdd';
import { loadCustomerProfile } from '../../services/customerProfile/loadCustomerProfile';
import { showFreeDeliveryOptInAlert } from '../../services/customerProfile/showFreeDeliveryOptInAlert';
import { addBmPlusToCart } from '../../services/membership/addBmPlusToCart';
import { useFreeBmPlusVoucherCode } from '../../services/membership/useFreeBmPlusEnabled';
import {
  BasketAccountPlusMode,
  basketAccountPlusModeListModes,
} from '../../state/BasketAccountPlusMode';
import { BmPlusType } from '../../state/bmPlus';
import {
  bmPlusCallToActionSelector,
  bmPlusDescriptionsPriceSelector,
  bmPlusTypeSelector,
  isAddingBmPlusToBasketSelector,
  isBmPlusBlockedSelector,
} from '../../state/bmPlusSelectors';
import { CommunicationLevel, communicationLevelSelector } from '../../state/customerProfile';
import { useDispatch, useSelector, useStore } from '../../state/hooks';
import { isShippingTotalAtMost } from '../../state/isShippingTotalAtMost';
import type { RootState } from '../../state/types';
import { userSelectors } from '../../state/userSelectors';
import { usePlusAddedToast } from './usePlusAddedToast';

export interface AddBmPlusButtonProps {
  /** Where it stands. The lists of basket and review have none: there it is in the basket. */
  mode?: BasketAccountPlusMode;
  /** Reported in place of the mode's own event. */
  event?: string;
  /** The way past the offer: nothing is added. */
  skipAdding?: boolean;
  /** It was pressed. */
  onTap?: () => void;
  /** The press has had its effect; after a failure the customer may try again instead. */
  onAfterAdd?: (isAdded: boolean) => void;
  title?: string;
  primary?: boolean;
  renderAsCheckbox?: boolean;
  textStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  activityIndicatorColor?: string;
}

const EVENTS: Partial<Record<BasketAccountPlusMode, string>> = {
  [BasketAccountPlusMode.basket]: AnalyticsEvent.PLUS_BASKET_GET_FREE_DELIVERY,
  [BasketAccountPlusMode.review]: AnalyticsEvent.PLUS_CHECKOUT_PLUS_GET_FREE_DELIVERY,
  [BasketAccountPlusMode.learn_more]: AnalyticsEvent.PLUS_LEARN_MORE_GET_FREE_DELIVERY,
  [BasketAccountPlusMode.upsell]: AnalyticsEvent.UPSELL_POPUP_PLUS_ADD_PLUS,
};

/** Who pays more for delivery than for a year of it is not offered that. */
const isWithinPrice = (state: RootState) =>
  isShippingTotalAtMost(state.cart, bmPlusDescriptionsPriceSelector(state));

/** A membership that is given away asks for the newsletter in return. */
function useFreeRoad() {
  const dispatch = useDispatch();
  const code = useFreeBmPlusVoucherCode();
  const isLogged = useSelector(userSelectors.isLogged);
  const level = useSelector(communicationLevelSelector);
  const isProfileUnknown = useSelector(
    ({ customerProfile }) => customerProfile.status === 'initial',
  );
  const isProfileNeeded = Boolean(code) && isLogged && isProfileUnknown;
  useEffect(() => {
    if (isProfileNeeded) dispatch(loadCustomerProfile());
  }, [isProfileNeeded, dispatch]);
  return { code, isLogged, isOptedIn: Boolean(level) && level !== CommunicationLevel.NOTHING };
}

/** The one control that puts the membership into the basket, or leads past its offer. */
export function AddBmPlusButton({
  mode,
  event,
  skipAdding = false,
  onTap,
  onAfterAdd,
  title,
  primary = false,
  renderAsCheckbox = false,
  textStyle,
  style,
  activityIndicatorColor,
}: AddBmPlusButtonProps) {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const { getState } = useStore();
  const showPlusAdded = usePlusAddedToast();
  const { code, isLogged, isOptedIn } = useFreeRoad();
  const isAdding = useSelector(isAddingBmPlusToBasketSelector);
  const callToAction = useSelector(bmPlusCallToActionSelector);
  const isOneTime = useSelector(
    (state) => bmPlusTypeSelector(state) === BmPlusType.ONE_TIME_PAYMENT,
  );
  const isOffered = useSelector((state) => isWithinPrice(state) && !isBmPlusBlockedSelector(state));

  const isInList = mode !== undefined && basketAccountPlusModeListModes.includes(mode);
  if (isInList || !isOffered) return null;

  /** Also without a code that makes it free. */
  async function add() {
    if (code && alertFailedChange(await dispatch(cartVoucherAdd(code)))) return;
    if (!isWithinPrice(getState())) return onAfterAdd?.(false);
    if ((await dispatch(addBmPlusToCart()))?.error) return;
    showPlusAdded();
    onAfterAdd?.(true);
  }

  function press() {
    const isAsked = Boolean(code) && !isOptedIn && !skipAdding;
    if (!isAsked) onTap?.();
    const usual =
      skipAdding && mode === BasketAccountPlusMode.upsell
        ? AnalyticsEvent.UPSELL_POPUP_PLUS_WITHOUT_PLUS
        : mode !== undefined && EVENTS[mode];
    if (event || usual) trackAnalyticsEvent(event || (usual as string));

    if (skipAdding) return;
    if (!isAsked) return add();
    if (!isLogged) {
      onAfterAdd?.(false);
      return navigation.navigate('Login', { redirect: { routeName: 'Basket' } });
    }
    dispatch(
      showFreeDeliveryOptInAlert((isChosen) => {
        if (!isChosen) return;
        onTap?.();
        add();
      }),
    );
  }

  const caption = title || callToAction || tr('get_free_delivery');
  if (renderAsCheckbox) {
    return (
      <TouchableOpacity
        role="checkbox"
        aria-checked={isAdding}
        accessibilityLabel={caption}
        testID="basket.get_free_delivery"
        disabled={isAdding}
        onPress={press}
        style={[styles.checkArea, style]}
      >
        <View style={styles.check}>
          <MaterialCommunityIcon
            name="check"
            size={16}
            color={isAdding ? colors.neutral90 : colors.white}
          />
        </View>
      </TouchableOpacity>
    );
  }
  return (
    <View style={[styles.container, { minHeight: isOneTime ? 60 : 44 }]}>
      <ThemeButton
        title={caption}
        secondary={!primary}
        isLoading={isAdding && !skipAdding}
        activityIndicatorColor={activityIndicatorColor}
        testID="basket.get_free_delivery"
        accessibilityLabel="basket.get_free_delivery"
        onPress={press}
        buttonStyle={[primary ? styles.primary : styles.secondary, style]}
        textStyle={[styles.caption, !primary && styles.secondaryCaption, textStyle]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  container: { width: '100%' },
  primary: { flexGrow: 0, minHeight: 48, backgroundColor: colors.bmPlus70 },
  secondary: {
    flexGrow: 0,
    minHeight: 48,
    marginTop: 12,
    borderColor: colors.bmPlus70,
    backgroundColor: 'transparent',
  },
  caption: { fontSize: 18 },
  secondaryCaption: { color: colors.bmPlus70 },
  // Room for a finger around the box.
  checkArea: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  check: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: colors.neutral90,
    backgroundColor: colors.white,
  },
});
