/*
 * Tells the customer that the basket goes beyond what the membership covers, in two ways that
 * share one dialog. A warning icon beside an item opens it on a tap, while the basket-wide variant
 * opens it by itself when the limit type in the store changes. The texts come from selectors and
 * may hold a marker where the link to the terms belongs. The dialog keeps no state: each caller
 * holds its own visibility and gets a call when it should close.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useMemo, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { Button } from '../../../common/designSystem/Button';
import { colors } from '../../../common/designSystem/colors';
import { MaterialCommunityIcon } from '../../../common/icons/MaterialCommunityIcon';
import { BottomSheet } from '../../../common/modals/BottomSheet';
import { ButtonRow } from '../../../common/modals/ButtonRow';
import { useTurn } from '../../../common/modals/turns';
import { TouchableOpacity } from '../../../common/TouchableOpacity';
import { BMPlusTermsLink } from '../../../components/membership/BMPlusTermsLink';
import { tr } from '../../../localisation/tr';
import { addBmPlusToCart } from '../../../services/membership/addBmPlusToCart';
import type { BmPlusLimitType } from '../../../state/bmPlusRecords';
import {
  bmPlusDescriptionsPriceSelector,
  isBmPlusExtendableSelector,
  isFreeDeliveryWithPlusSelector,
  limitItemExceededTextSelector,
  limitTypeExceededTermsUrlSelector,
  limitTypeExceededTextSelector,
  limitTypeSelector,
} from '../../../state/bmPlusSelectors';
import { isCartEmptySelector } from '../../../state/cart';
import { useDispatch, useSelector } from '../../../state/hooks';
import { isShippingTotalAtMost } from '../../../state/isShippingTotalAtMost';

/** Where the shop's texts want the link to the terms. */
const TERMS = '{terms_and_conditions}';

interface MembershipLimitDialogProps {
  text: string | undefined;
  isVisible: boolean;
  closeTitle: string;
  onClose: () => void;
  /**
   * Without it the dialog has a single button, the one that closes.
   */
  onBuy?: () => void;
}

function MembershipLimitDialog({
  text = '',
  isVisible,
  closeTitle,
  onClose,
  onBuy,
}: MembershipLimitDialogProps) {
  const termsUrl = useSelector(limitTypeExceededTermsUrlSelector);
  const isCartEmpty = useSelector(isCartEmptySelector);
  // The text is expected to hold the marker once at most. 'See {terms_and_conditions} now' gives
  // 'See ' and ' now', which are joined again with the link below them. A marker at the very end
  // gives an empty second part, which still counts; only a text without the marker leaves it
  // undefined and drops the link.
  const [before, after] = text.split(TERMS);
  // An emptied cart hides the sheet even while the caller still wants it visible.
  return (
    <BottomSheet isVisible={isVisible && !isCartEmpty} onClose={onClose}>
      <ScrollView contentContainerStyle={styles.dialog}>
        <BMText fontStyle="bodyLarge" fontWeight="regular" center>
          {before}
          {after}
        </BMText>
        {after === undefined ? null : <BMPlusTermsLink uri={termsUrl} onNavigate={onClose} />}
        <ButtonRow style={styles.buttons}>
          <Button
            type="secondary"
            size="large"
            title={closeTitle}
            onPress={onClose}
            testID="account_basket_bm_plus.negative_button"
          />
          {onBuy ? (
            <Button
              type="primary"
              size="large"
              title={tr('buy_membership')}
              onPress={onBuy}
              testID="account_basket_bm_plus.positive_button"
            />
          ) : null}
        </ButtonRow>
      </ScrollView>
    </BottomSheet>
  );
}

interface MembershipLimitWarningProps {
  type: BmPlusLimitType;
  /**
   * An undefined or zero id yields no text, and so no warning.
   */
  orderItemId: number | undefined;
}

/** Marks an item that goes beyond what the membership covers; a tap tells why. */
export function MembershipLimitWarning({ type, orderItemId }: MembershipLimitWarningProps) {
  // The factory builds a selector for this type and item. Keeping it until one of them changes
  // avoids building another on each render.
  const textSelector = useMemo(
    () => limitItemExceededTextSelector(type, orderItemId),
    [type, orderItemId],
  );
  const text = useSelector((state) =>
    orderItemId && isFreeDeliveryWithPlusSelector(state) ? textSelector(state) : undefined,
  );
  const [isVisible, setIsVisible] = useState(false);
  // Has to stay below the hooks, since the text can come and go between renders.
  if (!text) return null;
  return (
    <>
      <TouchableOpacity
        role="button"
        accessibilityLabel={text.replace(TERMS, '')}
        onPress={() => setIsVisible(true)}
        testID={`membership_limit.${type}.${orderItemId}`}
        style={styles.warning}
      >
        <MaterialCommunityIcon name="alert-circle" size={24} color={colors.bmPlus70} />
      </TouchableOpacity>
      <MembershipLimitDialog
        text={text}
        isVisible={isVisible}
        closeTitle={tr('common.on_thanks')}
        onClose={() => setIsVisible(false)}
      />
    </>
  );
}

/** Says once when the basket goes beyond the membership, and offers another where that helps. */
export function MembershipLimitModal() {
  const dispatch = useDispatch();
  const type = useSelector(limitTypeSelector);
  const text = useSelector(limitTypeExceededTextSelector);
  const isExtendable = useSelector(isBmPlusExtendableSelector);
  // Turned into a boolean so that the effect below reacts to the yes or no alone, not to a change
  // of the underlying value.
  const isInvolved = Boolean(useSelector(isFreeDeliveryWithPlusSelector));
  const canBuy = useSelector((state) =>
    isShippingTotalAtMost(state.cart, bmPlusDescriptionsPriceSelector(state)),
  );
  const isFocused = useIsFocused();
  const [isVisible, setIsVisible] = useState(false);
  // Opens when a limit type is present and the membership is involved. Closing lasts until either
  // of the two changes: going from one type to another opens the dialog again, a plain redraw does
  // not. When the type goes away, the dialog closes.
  useEffect(() => setIsVisible(Boolean(type) && isInvolved), [type, isInvolved]);
  // A turn is asked for only while the dialog could really be shown: the screen is focused, a text
  // exists and the price check passes. The dialog follows the turn, not the local flag.
  const hasTurn = useTurn(canBuy && isVisible && isFocused && Boolean(text));
  if (!canBuy) return null;

  const close = () => setIsVisible(false);
  // Closes first, so the sheet is dismissed without waiting for the membership to be added.
  function buy() {
    close();
    dispatch(addBmPlusToCart());
  }
  // The buy button and the wording of the refusal go together: both depend on whether the
  // membership can be extended.
  return (
    <MembershipLimitDialog
      text={text}
      isVisible={hasTurn}
      closeTitle={tr(isExtendable ? 'common.no_thanks' : 'common.on_thanks')}
      onClose={close}
      onBuy={isExtendable ? buy : undefined}
    />
  );
}

const styles = StyleSheet.create({
  dialog: { padding: 20, gap: 12 },
  buttons: { marginTop: 12 },
  warning: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
