import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { BottomButtonBar, type BottomButtonBarProps } from '../../common/theme/BottomButtonBar';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useLetterScale } from '../../common/useLetterScale';
import { getCountry } from '../../localisation/locale';
import { tr } from '../../localisation/tr';
import { EXCLUDE_VAT_COUNTRIES, INCLUDE_VAT_COUNTRIES } from '../../localisation/vat';
import { DeliveryInfoLink } from '../DeliveryInfoLink';

export interface BottomOrderBarProps extends BottomButtonBarProps {
  /** The total, or what stands there until it is known. */
  price: ReactNode;
  /** The order carries VAT. */
  includeTax?: boolean;
  /** What the price says of delivery: it is part of it, or comes on top. */
  delivery?: 'included' | 'excluded';
  /** No tab bar lies below. */
  isAtEdge?: boolean;
  /** Between the total and the button. */
  children?: ReactNode;
}

/** What the country's customers are told of taxes and delivery. */
export function describeTaxes(country: string, includeTax: boolean) {
  const isExcluding = EXCLUDE_VAT_COUNTRIES.includes(country);
  return {
    isVatIncluded: INCLUDE_VAT_COUNTRIES.includes(country) || (isExcluding && includeTax),
    isVatExcluded: isExcluding && !includeTax,
  };
}

/** The total and the way on, at the bottom of basket and order. */
export function BottomOrderBar({
  price,
  includeTax = false,
  delivery,
  isAtEdge = false,
  children,
  ...button
}: BottomOrderBarProps) {
  const navigation = useNavigation();
  const { height } = useWindowDimensions();
  // With large letters they would leave no room for the button.
  const letterScale = useLetterScale();
  const { isVatIncluded, isVatExcluded } = describeTaxes(getCountry(), includeTax);
  const note = isVatExcluded
    ? tr('order_details.excl_vat')
    : isVatIncluded && !delivery
      ? tr('common.vat_included')
      : isVatIncluded && delivery === 'included'
        ? tr('products.flipbook_series.incl_delivery')
        : null;
  return (
    <View style={styles.bar}>
      <View style={styles.total}>
        <ThemeText base bold>
          {tr('common.total')}
        </ThemeText>
        {price}
      </View>
      {note ? (
        <ThemeText tiny color={colors.fontPrimaryLight3}>
          {note}
        </ThemeText>
      ) : null}
      {isVatIncluded && delivery === 'excluded' ? (
        <DeliveryInfoLink navigation={navigation} style={styles.link} />
      ) : null}
      {letterScale > 1 && children ? (
        <ScrollView style={[styles.offers, { maxHeight: height / 4 }]}>{children}</ScrollView>
      ) : (
        children
      )}
      <BottomButtonBar
        {...button}
        noBorder
        customStyles={[styles.button, !isAtEdge && styles.aboveTabs]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    paddingHorizontal: 20,
    paddingTop: 12,
    borderTopWidth: 1,
    borderColor: colors.border,
    backgroundColor: colors.white,
  },
  total: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 28,
    gap: 12,
  },
  offers: { flexGrow: 0 },
  link: { justifyContent: 'flex-end', marginTop: 0 },
  button: { paddingHorizontal: 0 },
  aboveTabs: { paddingBottom: 12 },
});
