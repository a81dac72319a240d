/*
 * Asks the shop what a membership saved on the order with the given reference, and draws the
 * answer as a block on the confirmation screen. Two flags in the answer choose between the
 * member's frame and a grey block with a link to learn more, and the amount saved decides whether
 * headline and figures appear. Both ways out of the block reset the current tab before they
 * navigate.
 */
import { useNavigation } from '@react-navigation/native';
import { Image, StyleSheet, View } from 'react-native';
import { ICONS } from '../../../common/images/ICONS';
import { linkTo } from '../../../common/linkTo';
import { LoadingScreen } from '../../../common/loading/LoadingScreen';
import { formatCurrency } from '../../../common/price/formatCurrency';
import { colors } from '../../../common/theme/colors';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { ThemeText } from '../../../common/theme/ThemeText';
import { MemberFrame } from '../../../components/membership/MemberFrame';
import { useShopAnswer } from '../../../components/useShopAnswer';
import { tr } from '../../../localisation/tr';
import { resetCurrentTabNavigation } from '../../../navigation/resets';
import { bmPlusSavingsRequest } from '../../../services/membership/membershipRequests';
import { cartCurrencySelector } from '../../../state/cartCurrencySelector';
import { useSelector } from '../../../state/hooks';

/** What the membership saved on a paid order, or would have. */
const useBmPlusOrderSavings = (encMerchantReference: string) =>
  useShopAnswer(encMerchantReference, () => bmPlusSavingsRequest(encMerchantReference));

export function BMPlusOrderSavingsBlock({
  encMerchantReference,
}: {
  encMerchantReference: string;
}) {
  const navigation = useNavigation();
  const { loading, result: savings } = useBmPlusOrderSavings(encMerchantReference);
  if (loading) return <LoadingScreen transparent />;
  // Once loading has ended without a result, the block is left out and the rest of the screen
  // stands without it.
  if (!savings) return null;

  // A membership bought with this very order counts as much as an existing one, so a new member
  // gets the member's frame straight away.
  const isMember = Boolean(savings.bmPlusMember || savings.hasBmPlusItem);
  // The amount may be text or a number, so it is converted before the test: '0.00' becomes 0 and a
  // missing amount NaN, and both hide headline and figures, while '4.21' shows them.
  const hasSaved = Boolean(Number(savings.bmPlusSavings));
  // Wraps a navigation into a press handler. The reset goes first, while the tab to be reset is
  // still the current one.
  const leave = (open: () => void) => () => {
    resetCurrentTabNavigation(navigation.dispatch);
    open();
  };
  // Both components take the same style and testID, so one tree serves members and others; the
  // grey ground is added for the others only.
  const Frame = isMember ? MemberFrame : View;
  return (
    <Frame style={[styles.block, !isMember && styles.notMember]} testID="confirmation.savings">
      <Image source={ICONS.plusLogoBig} resizeMode="contain" style={styles.logo} />
      {hasSaved ? (
        <ThemeText base bold center>
          {savings.savingsHeader}
        </ThemeText>
      ) : null}
      {isMember ? null : (
        <ThemeText
          small
          underline
          center
          {...linkTo(leave(() => navigation.navigate('AccountPlusInfoModal')))}
        >
          {tr('learn_more')}
        </ThemeText>
      )}
      {hasSaved ? (
        <View style={styles.figures}>
          <Figure amount={savings.bmPlusSavings} caption={savings.txtSavingsToday} />
          <Figure amount={savings.totalBmPlusSavings} caption={savings.txtSavingsTotal} />
        </View>
      ) : null}
      <ThemeText small center>
        {savings.savingsSubHeader}
      </ThemeText>
      {savings.newMemberSuccessMsg ? (
        <ThemeText small center>
          {savings.newMemberSuccessMsg}
        </ThemeText>
      ) : null}
      <ThemeButton
        secondary
        shrink
        title={tr('bm_plus.create_something_new')}
        onPress={leave(() => navigation.navigate('HomeTab'))}
        buttonStyle={styles.button}
        testID="bm_plus.create_something_new"
      />
    </Frame>
  );
}

/**
 * Shows one amount above its caption, in the currency that the cart state gives. The amount may
 * come as text, hence the conversion before it is formatted.
 */
function Figure({ amount, caption }: { amount?: number | string; caption?: string }) {
  const currency = useSelector(cartCurrencySelector);
  return (
    <View style={styles.figure}>
      <ThemeText h5 bold center color={colors.darkGreen}>
        {formatCurrency(Number(amount), currency)}
      </ThemeText>
      <ThemeText small center>
        {caption}
      </ThemeText>
    </View>
  );
}

const styles = StyleSheet.create({
  block: {
    flexGrow: 0,
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 16,
    marginBottom: 20,
    padding: 20,
    borderRadius: 12,
  },
  notMember: { backgroundColor: colors.grayf2 },
  logo: { width: 160, height: 40 },
  figures: { flexDirection: 'row', alignSelf: 'stretch', gap: 12 },
  figure: { flex: 1, gap: 2 },
  button: { minHeight: 44, borderWidth: 1 },
});
