/*
 * Renders a button or checkbox that adds the membership to the cart, or merely leads on when
 * adding is skipped. It hides itself in list modes and where the store says the membership isn't
 * offered. A press runs in a fixed order: report, then skip or dispatch, then toast and
 * onAfterAdd. The progress comes from the store and so is shared by all buttons on screen.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { colors } from '../../common/designSystem/colors';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { tr } from '../../localisation/tr';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { addBmPlusToCart } from '../../services/membership/addBmPlusToCart';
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
import { useDispatch, useSelector } from '../../state/hooks';
import { isShippingTotalAtMost } from '../../state/isShippingTotalAtMost';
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
  /**
   * Without it the caption is the shop's call to action, and failing that a translated text.
   */
  title?: string;
  primary?: boolean;
  renderAsCheckbox?: boolean;
  textStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  activityIndicatorColor?: string;
}

/**
 * Partial on purpose: a mode without an entry reports nothing unless the event prop is given.
 */
const EVENTS: Partial<Record<BasketAccountPlusMode, string>> = {
  [BasketAccountPlusMode.basket]: AnalyticsEvent.PLUS_BASKET_GET_FREE_DELIVERY,
  [BasketAccountPlusMode.review]: AnalyticsEvent.PLUS_CHECKOUT_PLUS_GET_FREE_DELIVERY,
  [BasketAccountPlusMode.learn_more]: AnalyticsEvent.PLUS_LEARN_MORE_GET_FREE_DELIVERY,
  [BasketAccountPlusMode.upsell]: AnalyticsEvent.UPSELL_POPUP_PLUS_ADD_PLUS,
};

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
  const showPlusAdded = usePlusAddedToast();
  // True for each mounted button, whichever was pressed. The skipping button therefore leaves it
  // out of its loading state below.
  const isAdding = useSelector(isAddingBmPlusToBasketSelector);
  const callToAction = useSelector(bmPlusCallToActionSelector);
  const isOneTime = useSelector(
    (state) => bmPlusTypeSelector(state) === BmPlusType.ONE_TIME_PAYMENT,
  );
  // Customers who pay more for delivery than for a year of membership aren't offered one.
  const isOffered = useSelector(
    (state) =>
      isShippingTotalAtMost(state.cart, bmPlusDescriptionsPriceSelector(state)) &&
      !isBmPlusBlockedSelector(state),
  );

  // The return that follows comes after the hooks, so their order stays the same when the offer
  // appears or goes.
  const isInList = mode !== undefined && basketAccountPlusModeListModes.includes(mode);
  if (isInList || !isOffered) return null;

  async function press() {
    // Skipping has its own event in the upsell alone; in other modes a skipping button falls back
    // to the mode's entry. Without a mode the value is false and nothing usual is reported.
    const usual =
      skipAdding && mode === BasketAccountPlusMode.upsell
        ? AnalyticsEvent.UPSELL_POPUP_PLUS_WITHOUT_PLUS
        : mode !== undefined && EVENTS[mode];
    // An empty event counts as none and gives way to the usual one. The cast is sound because the
    // condition has ruled out both being empty.
    if (event || usual) trackAnalyticsEvent(event || (usual as string));

    // Ends here without a dispatch, a toast or onAfterAdd.
    if (skipAdding) return onTap?.();
    // onTap is handed to the action and not called here, so the action decides when it runs.
    const answer = await dispatch(addBmPlusToCart(onTap));
    // On an error neither the toast nor onAfterAdd follows, and the caller stays where it is. An
    // answer that is empty but no error still reaches onAfterAdd, with false and without the
    // toast.
    if (answer?.error) return;
    if (answer) showPlusAdded();
    onAfterAdd?.(Boolean(answer));
  }

  // With || an empty title also falls through to the next text.
  const caption = title || callToAction || tr('get_free_delivery');
  // The box is ticked just while the adding runs and is disabled for that time, which keeps a
  // second press from starting another. At rest the tick is white on white and so invisible.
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
  // A secondary button takes 48 points plus a margin of 12, which makes 60. That minimum for
  // one-time payment gives a primary button the same room; 44 is below what either needs by
  // default.
  return (
    <View style={[styles.container, { minHeight: isOneTime ? 60 : 44 }]}>
      <ThemeButton
        title={caption}
        secondary={!primary}
        isLoading={isAdding && !skipAdding}
        activityIndicatorColor={activityIndicatorColor}
        testID="basket.get_free_delivery"
        onPress={press}
        buttonStyle={[primary ? styles.primary : styles.secondary, style]}
        textStyle={[!primary && styles.secondaryCaption, textStyle]}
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
