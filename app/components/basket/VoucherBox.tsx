/*
 * Lists the vouchers and store credit that lower the basket's price, and lets the customer add or
 * remove a voucher. A code goes from the prompt in `ask` to `add`, which sends it to the shop; the
 * list itself comes from the cart in the store, so it changes when the cart does. Removal goes
 * from a row's three dots through the action sheet to `remove`. Local state holds just what the
 * store doesn't: typed codes, the spinner and the sheet.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { ActionSheet } from '../../common/modals/ActionSheet';
import { formatCurrency } from '../../common/price/formatCurrency';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { alertFailedChange } from '../../services/cart/alertFailedChange';
import { cartVoucherAdd, cartVoucherRemove } from '../../services/cart/cartVoucherAdd';
import { sameCode } from '../../services/cart/sameCode';
import { addBmPlusToCart } from '../../services/membership/addBmPlusToCart';
import { type CartVoucher, isCartBusy } from '../../state/cart';
import { useDispatch, useSelector } from '../../state/hooks';
import { MoreButton } from './MoreButton';

export interface VoucherBoxProps {
  /** A sale for members only: what its code is called, and what others are told who type it. */
  membersSale?: { code: string; title: string; message: string; action: string };
  /** On a white page the vouchers stand in line with what is around them. */
  isOnWhite?: boolean;
}

/** A few vouchers have no code that one could type. */
const labelOf = ({ code, name }: CartVoucher) => code || String(name ?? '');

/** What a member has earned before, and pays with now. */
function CreditRow() {
  // Stored as a positive number and shown as a deduction: a credit of 5 is formatted as -5.
  const credit = useSelector(({ cart }) => cart.totals.storeCredit ?? 0);
  const currency = useSelector(({ cart }) => cart.currency);
  // The amount is left out while the cart is busy, since it may be about to change; the label
  // stays.
  const isBusy = useSelector(({ cart }) => isCartBusy(cart));
  return (
    <View style={styles.row} testID="basket.store_credit">
      <MaterialCommunityIcon name="tag-outline" size={20} color={colors.green} />
      <View style={[styles.words, styles.alone]}>
        <ThemeText base style={styles.label}>
          {tr('my_account.store_credits')}
        </ThemeText>
        {isBusy ? null : (
          <ThemeText small bold color={colors.green2}>
            {formatCurrency(-credit, currency)}
          </ThemeText>
        )}
      </View>
    </View>
  );
}

/** What makes the basket cheaper, and the way to add a voucher. */
export function VoucherBox({ membersSale, isOnWhite = false }: VoucherBoxProps) {
  const dispatch = useDispatch();
  const all = useSelector(({ cart }) => cart.vouchers);
  // Codes entered by hand while this component is mounted. A voucher that saves nothing is listed
  // if its code is among them, so the customer sees that it was accepted. The same voucher added
  // by a screen stays out of the list, and `isHidden` keeps one out even if typed.
  const [typed, setTyped] = useState<string[]>([]);
  // Screens add codes by themselves. Those that save nothing would look like a refused discount.
  const vouchers = all.filter(
    ({ isHidden, discount, code }) =>
      !isHidden && (discount !== 0 || typed.some((each) => sameCode(each, code || ''))),
  );
  // A missing credit turns into NaN, which isn't above 0, so no row appears for it.
  const hasCredit = useSelector(({ cart }) => Number(cart.totals.storeCredit) > 0);
  const hasItems = useSelector(({ cart }) => cart.carts.some(({ items }) => items.length > 0));
  const [isAdding, setIsAdding] = useState(false);
  // Kept apart from the sheet's visibility: closing leaves the voucher in place, so the title
  // doesn't vanish while the sheet goes away.
  const [chosen, setChosen] = useState<CartVoucher | null>(null);
  const [isSheetVisible, setIsSheetVisible] = useState(false);

  // Runs with the text of the prompt. Spaces around a code are dropped first, so they neither
  // reach the shop nor spoil the comparison below.
  async function add(text = '') {
    const code = text.trim();
    // Upper and lower case are treated alike. The members' code is never sent as a voucher from
    // here: the customer is offered the membership instead, and the function ends.
    if (membersSale && code.toLowerCase() === membersSale.code.toLowerCase()) {
      const { title, message, action } = membersSale;
      return BMAlert(title, message, [
        { text: tr('common.cancel'), style: 'cancel' },
        { text: action, onPress: () => dispatch(addBmPlusToCart()) },
      ]);
    }
    // An empty prompt, or one with just spaces, ends here without a request.
    if (!code) return;
    // Noted before the request, so that a voucher with a discount of 0 passes the filter as soon
    // as the cart contains it. A refused code does no harm here, as the list is built from the
    // cart's vouchers.
    setTyped((codes) => [...codes, code]);
    setIsAdding(true);
    const answer = await dispatch(cartVoucherAdd(code));
    setIsAdding(false);
    // Comes after the spinner has stopped, so the button is no longer loading when a failure is
    // reported.
    alertFailedChange(answer);
  }

  // The event is tracked when the prompt opens, so it also counts customers who then cancel.
  function ask() {
    trackAnalyticsEvent(AnalyticsEvent.REVIEW_ORDER_ENTER_PROMO_CODE);
    BMAlert(
      tr('voucher.prompt_title'),
      '',
      [
        { text: tr('common.cancel'), style: 'cancel' },
        { text: tr('common.ok'), onPress: add },
      ],
      { cancelable: false, numOfTextInputs: 1 },
    );
  }

  // Goes by `id` and not by code, because some vouchers have no code.
  const remove = async ({ id }: CartVoucher) =>
    alertFailedChange(await dispatch(cartVoucherRemove(id)));

  return (
    <View style={styles.box}>
      {hasItems && (hasCredit || vouchers.length > 0) ? (
        <View style={[styles.list, isOnWhite && styles.flat]}>
          <ThemeText small bold role="heading">
            {tr('order_details.discount')}
          </ThemeText>
          {vouchers.map((voucher) => (
            <View key={voucher.id} style={styles.row}>
              <MaterialCommunityIcon name="tag-outline" size={20} color={colors.green} />
              <View style={styles.words}>
                <ThemeText base style={styles.label} testID={`voucher.${voucher.code}`}>
                  {labelOf(voucher)}
                </ThemeText>
                {voucher.code && voucher.name ? (
                  <ThemeText small bold success={voucher.discount !== 0}>
                    {String(voucher.name)}
                  </ThemeText>
                ) : null}
              </View>
              <MoreButton
                label={labelOf(voucher)}
                testID={`voucher.${voucher.code}.more`}
                onPress={() => {
                  // The voucher is set together with the visibility, so the sheet opens with the
                  // right title and removes the right one.
                  setChosen(voucher);
                  setIsSheetVisible(true);
                }}
              />
            </View>
          ))}
          {hasCredit ? <CreditRow /> : null}
        </View>
      ) : null}
      <ThemeButton
        secondary
        shrink
        isLoading={isAdding}
        title={tr('basket.have_a_discount_code')}
        onPress={ask}
        buttonStyle={styles.button}
        testID="basket.have_a_discount_code"
      >
        <MaterialCommunityIcon name="tag-outline" size={20} color={colors.primary} />
      </ThemeButton>
      <ActionSheet
        isVisible={isSheetVisible}
        onClose={() => setIsSheetVisible(false)}
        title={chosen ? labelOf(chosen) : undefined}
        actions={[
          {
            title: tr('common.remove'),
            isDestructive: true,
            // `chosen` is null until a row's dots have been pressed for the first time.
            onPress: () => chosen && remove(chosen),
          },
        ]}
      />
    </View>
  );
}

/**
 * The 54 in `alone` is the width of `MoreButton`, 44, plus the row's gap of 10, so the credit's
 * amount ends where the vouchers' words do. Change them together.
 */
const styles = StyleSheet.create({
  box: { paddingHorizontal: 12, paddingVertical: 16, gap: 12 },
  list: {
    paddingTop: 16,
    paddingBottom: 4,
    paddingLeft: 12,
    borderRadius: 12,
    backgroundColor: colors.white,
  },
  flat: { paddingLeft: 8, paddingVertical: 0 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 44 },
  words: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 10,
  },
  /** In line with those that have a button. */
  alone: { paddingRight: 54 },
  label: { flexGrow: 1, flexShrink: 1 },
  button: {
    flexDirection: 'row',
    alignSelf: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 14,
    borderWidth: 1,
  },
});
