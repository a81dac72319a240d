/*
 * Shows the consent text for a subscription under a header that folds it away. It is drawn in
 * review mode and while a subscription is in the cart; otherwise it gives null. The wording comes
 * from the membership descriptions in the store, its placeholders are filled with the price and
 * two marked links, and LinkText turns those into presses that lead to the terms and to support.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { formatCurrency } from '../../common/price/formatCurrency';
import { replaceTextWithData } from '../../common/text/replaceText';
import { colors } from '../../common/theme/colors';
import { LinkText } from '../../common/theme/LinkText';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import { BasketAccountPlusMode } from '../../state/BasketAccountPlusMode';
import { BmPlusType } from '../../state/bmPlus';
import {
  bmPlusDescriptionsSubscriptionSelector,
  bmPlusIsInTheCart,
  bmPlusTypeSelector,
} from '../../state/bmPlusSelectors';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { useSelector } from '../../state/hooks';

/**
 * Puts the markers for LinkText around some words: 'Support' becomes '{link}Support{end_link}'.
 * The component gives LinkText two handlers, so the two marked phrases and the handlers must be
 * kept in step.
 */
const link = (text: string) => `{link}${text}{end_link}`;

/** What somebody agrees to who orders a subscription; in the review alone. */
export function BMPlusTermsCollapsible({ mode }: { mode?: BasketAccountPlusMode }) {
  const navigation = useNavigation();
  // Starts unfolded, so that the terms are readable without a tap; folding them is up to the
  // reader.
  const [isOpen, setIsOpen] = useState(true);
  const descriptions = useSelector(bmPlusDescriptionsSubscriptionSelector);
  const currency = useSelector(cartCurrencySelector);
  // Both conditions are joined inside one selector that yields a boolean, so other changes to the
  // cart do not draw this again.
  const isOrdered = useSelector(
    (state) =>
      bmPlusTypeSelector(state) === BmPlusType.SUBSCRIPTION && Boolean(bmPlusIsInTheCart(state)),
  );
  // A missing mode counts as not being the review, so a caller that leaves it out gets nothing.
  if (mode !== BasketAccountPlusMode.review || !isOrdered) return null;

  return (
    <View>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={styles.header}
      >
        <MaterialCommunityIcon
          name={isOpen ? 'chevron-up' : 'chevron-down'}
          size={24}
          color={colors.fontPrimary}
        />
        <ThemeText small bold>
          {tr('plus_terms_and_conditions')}
        </ThemeText>
      </Pressable>
      {isOpen && (
        <LinkText
          text={replaceTextWithData(descriptions?.termsConsent, {
            terms_conditions: link(tr('plus_terms_and_conditions')),
            bmplus_price: formatCurrency(descriptions?.bmPlusPrice?.price ?? 0, currency),
            customer_service: link(tr('my_account.support')),
          })}
          onPress={() => navigation.navigate('TermsAndConditions')}
          onPress2={() => navigation.navigate('Support')}
          style={styles.text}
          linkStyle={styles.link}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44 },
  text: { paddingBottom: 8, fontFamily: 'VeltraSans-Regular', fontSize: 12, lineHeight: 17 },
  link: { fontSize: 12, textDecorationLine: 'underline', color: colors.darkerBlue },
});
