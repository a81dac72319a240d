/*
 * Offers the membership in one centred sentence that is pressable as a whole. Its text comes from
 * the translations when membership is free and otherwise from the store's single payment
 * description, with logo and prices put in place of the placeholders. A press reports the mode
 * first and then opens the information modal.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { linkTo } from '../../common/linkTo';
import { formatCurrency } from '../../common/price/formatCurrency';
import { replaceTextWithComponentsArray } from '../../common/text/replaceText';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import { useFreeBmPlusEnabled } from '../../services/membership/useFreeBmPlusEnabled';
import type { BasketAccountPlusMode } from '../../state/BasketAccountPlusMode';
import { bmPlusSinglePaymentDescriptionSelector } from '../../state/bmPlusSelectors';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { useSelector } from '../../state/hooks';
import { InlineLogo } from './InlineLogo';
import { trackLearnMore } from './trackLearnMore';

/** What a membership that is paid once costs and gives, and the way to more of it. */
export function AccountPlusBecomeMemberText({ mode }: { mode?: BasketAccountPlusMode }) {
  const navigation = useNavigation();
  const description = useSelector(bmPlusSinglePaymentDescriptionSelector);
  const currency = useSelector(cartCurrencySelector);
  const isFree = useFreeBmPlusEnabled();

  // Amounts may be numbers or strings, so "19.5" becomes 19.5 before formatting. Undefined, an
  // empty string and the number 0 give an empty text, so no zero price appears in the sentence.
  const money = (amount: number | string | undefined) =>
    amount ? formatCurrency(Number(amount), currency) : '';
  // Undefined while there is no description; the replacement below gets it as it is, and "learn
  // more" is still shown.
  const text = isFree ? tr('free_bm_plus_basket_description') : description?.becomeBmPlusMember;
  const open = () => {
    trackLearnMore(mode);
    navigation.navigate('AccountPlusInfoModal');
  };
  // The link is on the outer text, so the nested "learn more" is just styled and needs no handler
  // of its own.
  return (
    <ThemeText small center {...linkTo(open)}>
      {replaceTextWithComponentsArray(text, [
        { key: '{logo}', component: <InlineLogo /> },
        { key: '{bmplus_price}', component: money(description?.bmPlusPrice) },
        {
          key: '{discounted_bmplus_price}',
          component: (
            <ThemeText small bold style={styles.discounted}>
              {money(description?.discountedBmPlusPrice)}
            </ThemeText>
          ),
        },
      ])}{' '}
      <ThemeText small bold style={styles.more}>
        {tr('learn_more')}
      </ThemeText>
    </ThemeText>
  );
}

const styles = StyleSheet.create({
  discounted: { color: colors.alertRed },
  more: { color: colors.green2 },
});
