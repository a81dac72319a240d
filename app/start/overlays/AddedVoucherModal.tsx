/*
 * Shows the code and expiry date held in `state.global.addedVoucher` on a page that slides in.
 * That store entry is the switch: a value there asks for a turn among the modals, and the page
 * becomes visible once `useTurn` returns true. The button, the cross and the platform's close
 * request all run the same `close`, which empties the entry.
 */
import { Image, ScrollView, StyleSheet } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { Modal } from '../../common/modals/Modal';
import { useTurn } from '../../common/modals/turns';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { colors } from '../../common/theme/colors';
import { PlaceholderLinkText } from '../../common/theme/PlaceholderLinkText';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { tr } from '../../localisation/tr';
import { update } from '../../state/global';
import { useDispatch, useSelector } from '../../state/hooks';

/** Says that the promotion code of a link is on the customer's basket. */
export function AddedVoucherModal() {
  const dispatch = useDispatch();
  const voucher = useSelector((state) => state.global.addedVoucher);
  // Stands before the early return because hooks must run in the same order on each render.
  // Without a voucher it is called with false, so no turn is asked for.
  const hasTurn = useTurn(Boolean(voucher));
  const insets = useInsets();
  if (!voucher) return null;

  const close = () => {
    dispatch(update({ name: 'addedVoucher', value: null }));
  };
  // The cross is positioned absolutely, so it has to allow for the inset itself: an inset of 47
  // gives 47, one of 0 gives 25.
  const top = Math.max(25, insets.top);

  return (
    <Modal visible={hasTurn} animationType="slide" onRequestClose={close}>
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <Image
          source={require('../../../image/orderConfirmationCheckIcon.png')}
          style={styles.picture}
        />
        <PlaceholderLinkText
          text={tr('add_voucher.voucher_code', { code: voucher.code })}
          placeholderStartTag="u"
          placeholderEndTag="end_u"
          placeholderTextStyle={[styles.code, styles.underlined]}
          textStyle={styles.code}
          style={styles.line}
          testID="add_voucher_code"
        />
        <ThemeText center size={16} color={colors.darkBlue} style={styles.line}>
          {tr('add_voucher.voucher_exp', { expTime: voucher.expirationDate })}
        </ThemeText>
        <ThemeButton
          title={tr('add_voucher.use_code')}
          onPress={close}
          buttonStyle={styles.button}
        />
      </ScrollView>
      <TouchableOpacity
        role="button"
        aria-label={tr('common.close')}
        onPress={close}
        style={[styles.cross, { top }]}
      >
        <MaterialIcon name="close" size={24} color={colors.fontSecondary} />
      </TouchableOpacity>
    </Modal>
  );
}

/**
 * The cross's padding of 12 widens the touch area of the 24 wide icon to 48. The margin of -12
 * takes that shift back, so the icon itself still sits 20 from the left and `top` from the top.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.paleGrey },
  content: { flexGrow: 1, padding: 20, alignItems: 'center' },
  picture: { width: 85, height: 85, marginTop: 60 },
  line: { marginTop: 25, textAlign: 'center' },
  code: { fontFamily: 'VeltraSans-Bold', fontSize: 21, color: colors.darkBlue },
  underlined: { textDecorationLine: 'underline' },
  button: { width: '60%', marginTop: 75, flexGrow: 0 },
  cross: { position: 'absolute', left: 20, padding: 12, margin: -12 },
});
