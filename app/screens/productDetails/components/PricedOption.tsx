/*
 * Draws one choice in a group of radio options: a framed picture, a title and, below them, what
 * switching to it would add to or take off the price. The caller works out that difference and
 * hands it in. The component decides whether to show it, whether it counts as reduced, and which
 * sign it gets.
 */
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { namesOf } from '../../../common/namesOf';
import { describeDiscount } from '../../../common/price/describeDiscount';
import { formatCurrency } from '../../../common/price/formatCurrency';
import { TouchableOpacity } from '../../../common/TouchableOpacity';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';

/** What it costs more, or less, than the one that is chosen. */
export interface PriceDifference {
  price: number;
  /** Before discounts. */
  initial: number;
}

interface PricedOptionProps {
  title: string;
  picture?: ImageSourcePropType;
  isSelected: boolean;
  difference?: PriceDifference;
  currency: string;
  onPress: () => void;
  testID?: string;
}

/**
 * The sign is written apart from the number, so the formatter gets an absolute amount: -5 becomes
 * "- " and the formatted 5. Zero would come out with a minus, which is why the price is tested
 * against zero before it is shown.
 */
const signed = (amount: number, currency: string) =>
  `${amount > 0 ? '+' : '-'} ${formatCurrency(Math.abs(amount), currency)}`;

/** One of a few forms of a product. */
export function PricedOption({
  title,
  picture,
  isSelected,
  difference,
  currency,
  onPress,
  testID,
}: PricedOptionProps) {
  // A selected option and one without a difference both fall back to zeros, and a zero price hides
  // both price lines.
  const { price, initial } = (!isSelected && difference) || { price: 0, initial: 0 };
  // Signs are dropped before comparing, so a difference of -8 against an initial -10 is judged
  // like 8 against 10.
  const { isReduced } = describeDiscount(Math.abs(price), Math.abs(initial));
  return (
    <TouchableOpacity
      role="radio"
      aria-checked={isSelected}
      onPress={onPress}
      {...namesOf(testID)}
      style={styles.option}
    >
      <View style={[styles.box, isSelected && styles.selected]}>
        {picture ? <Image source={picture} resizeMode="contain" style={styles.picture} /> : null}
      </View>
      <ThemeText small center bold={isSelected}>
        {title}
      </ThemeText>
      <View style={styles.prices}>
        {price !== 0 && isReduced && (
          <ThemeText aria-hidden tiny center crossed color={colors.fontPrimaryLight3}>
            {signed(initial, currency)}
          </ThemeText>
        )}
        {price !== 0 && (
          <ThemeText small center danger={isReduced}>
            {signed(price, currency)}
          </ThemeText>
        )}
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  option: { width: 140, gap: 6 },
  box: {
    height: 116,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 8,
    borderColor: colors.greyE6,
  },
  selected: { borderColor: colors.selectedBorder },
  picture: { width: 110, height: 96 },
  prices: { minHeight: 40 },
});
