import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { getCountry } from '../../localisation/locale';
import { tr } from '../../localisation/tr';
import { EXCLUDE_VAT_COUNTRIES, INCLUDE_VAT_COUNTRIES } from '../../localisation/vat';
import { DeliveryInfoLink } from '../DeliveryInfoLink';

export interface BottomOrderBarProps {
  title: string;
  onPress: () => void;
  isDisabled?: boolean;
  isLoading?: boolean;
  testID?: string;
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
  title,
  onPress,
  isDisabled,
  isLoading,
  testID,
  price,
  includeTax = false,
  delivery,
  isAtEdge = false,
  children,
}: BottomOrderBarProps) {
  const navigation = useNavigation();
  const { bottom } = useInsets();
  const { isVatIncluded, isVatExcluded } = describeTaxes(getCountry(), includeTax);
  const note = isVatExcluded
    ? tr('order_details.excl_vat')
    : isVatIncluded && !delivery
      ? tr('common.vat_included')
      : isVatIncluded && delivery === 'included'
        ? tr('products.flipbook_series.incl_delivery')
        : null;
  return (
    <View style={[styles.bar, isAtEdge && { paddingBottom: Math.max(12, bottom) }]}>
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
      {children}
      <ThemeButton
        title={title}
        onPress={onPress}
        disabled={isDisabled}
        isLoading={isLoading}
        testID={testID}
        buttonStyle={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    paddingHorizontal: 20,
    paddingTop: 12,
    paddingBottom: 12,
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
  link: { justifyContent: 'flex-end', marginTop: 0 },
  button: { marginTop: 10 },
});
