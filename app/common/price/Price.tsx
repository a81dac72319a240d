import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { tr } from '../../localisation/tr';
import { namesOf } from '../namesOf';
import { colors } from '../theme/colors';
import { ThemeText, type ThemeTextFlag } from '../theme/ThemeText';
import { describeDiscount } from './describeDiscount';
import { formatCurrency } from './formatCurrency';
import { VatNote } from './VatNote';

export interface PriceProps {
  /** The full or only amount. */
  price: number;
  discountPrice?: number;
  /** Nothing shows before it is known. */
  currency?: string | null;
  /** Full and reduced price side by side. Where it isn't said, the amounts decide. */
  showDiscount?: boolean;
  /** A dash instead of an amount. */
  drawDash?: boolean;
  showStar?: boolean;
  /** "From" when not given. */
  prefix?: string;
  hidePrefix?: boolean;
  suffix?: string;
  /** The suffix says that the price is for one unit of area. */
  isPriceBySquare?: boolean;
  showVat?: boolean;
  countryId?: string | null;
  /** `ThemeText` flags: of all parts, then of single ones. */
  size?: ThemeTextFlag;
  sizeTitle?: ThemeTextFlag;
  sizePrice?: ThemeTextFlag;
  sizeSinglePrice?: ThemeTextFlag;
  sizeDiscountPrice?: ThemeTextFlag;
  textStyle?: StyleProp<TextStyle>;
  stylePrice?: StyleProp<TextStyle>;
  styleSinglePrice?: StyleProp<TextStyle>;
  styleDiscountPrice?: StyleProp<TextStyle>;
  /** Of the row and of the box with the two prices, when a discount shows. */
  style?: StyleProp<ViewStyle>;
  marginTop?: number;
  isWrapDisabled?: boolean;
  isPriceDisplayedInColumn?: boolean;
  /** Two price texts longer than this together go one above the other. */
  maxCharactersBeforeSplit?: number;
  hideLeftMarginForReducedPrice?: boolean;
  hideBoldingForDisscountPrice?: boolean;
  /** Gives the bare texts, for a caller that lays them out itself. */
  isContainerHidden?: boolean;
  testID?: string;
}

export function Price(props: PriceProps) {
  const { price, discountPrice = price } = props;
  const { showDiscount = describeDiscount(discountPrice, price).isReduced } = props;
  const { currency, drawDash, showStar, hidePrefix, isContainerHidden } = props;
  if (!currency) return null;
  const size = props.size ?? 'tiny';
  const sizeTitle = { [props.sizeTitle ?? size]: true };
  const suffix = props.isPriceBySquare ? tr('price_per_area') : props.suffix;
  const star = showStar ? ' *' : '';

  const prefixText = !hidePrefix && (
    <ThemeText
      {...sizeTitle}
      color={colors.fontPrimaryLight3}
      // Not before the price: that may stand in a line of its own.
      style={[styles.prefix, props.textStyle, props.stylePrice]}
    >
      {props.prefix ?? tr('price.from')}
    </ThemeText>
  );
  const suffixText = suffix ? (
    <ThemeText
      {...sizeTitle}
      color={colors.fontPrimaryLight3}
      style={[props.textStyle, props.stylePrice]}
    >
      {suffix}
    </ThemeText>
  ) : null;

  if (showDiscount && !drawDash) {
    const full = formatCurrency(price, currency);
    const reduced = `${isContainerHidden ? '  ' : ''}${formatCurrency(discountPrice, currency)}${star}`;
    const { maxCharactersBeforeSplit: limit } = props;
    const isSplit =
      props.isPriceDisplayedInColumn ||
      (limit !== undefined && full.length + reduced.length > limit);

    const discountSize = props.sizeDiscountPrice ?? size;
    const hasGap = !props.hideLeftMarginForReducedPrice && !isSplit;

    const prices = (
      <>
        <ThemeText
          accessible
          {...namesOf(props.testID && `${props.testID}_full`)}
          {...{ [props.sizePrice ?? size]: true }}
          crossed
          aria-hidden
          color={colors.fontPrimaryLight3}
          style={[
            isContainerHidden && !hidePrefix && styles.margin,
            props.textStyle,
            props.stylePrice,
          ]}
        >
          {full}
        </ThemeText>
        <ThemeText
          accessible
          {...namesOf(props.testID && `${props.testID}_discounted`)}
          {...{ [discountSize]: true }}
          strong={discountSize === 'base' || discountSize === 'small'}
          danger
          bold={!props.hideBoldingForDisscountPrice}
          style={[
            isContainerHidden && hasGap && styles.margin,
            props.textStyle,
            props.styleDiscountPrice,
          ]}
        >
          {reduced}
        </ThemeText>
      </>
    );
    if (isContainerHidden) return prices;
    const row = [styles.row, !props.isWrapDisabled && styles.wrap];
    return (
      <View style={[row, props.style]}>
        {prefixText}
        <View style={[!isSplit && row, hasGap && styles.gap, props.style]}>{prices}</View>
        {suffixText}
      </View>
    );
  }

  const content = (
    <>
      {prefixText}
      <ThemeText
        accessible
        {...namesOf(props.testID && `${props.testID}_full`)}
        {...{ [props.sizeSinglePrice ?? props.sizePrice ?? size]: true }}
        bold
        style={[props.textStyle, props.stylePrice, props.styleSinglePrice]}
      >
        {formatCurrency(discountPrice, currency, { dash: drawDash }) + star}
      </ThemeText>
      {suffixText}
      {props.showVat ? (
        <VatNote
          countryId={props.countryId}
          prefix=" "
          {...sizeTitle}
          tiny={'tiny' in sizeTitle}
          color={colors.fontPrimaryLight3}
        />
      ) : null}
    </>
  );
  return isContainerHidden ? (
    content
  ) : (
    <View style={[styles.row, { marginTop: props.marginTop }]}>{content}</View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'baseline' },
  wrap: { flexShrink: 1, flexWrap: 'wrap' },
  prefix: { marginRight: 6 },
  margin: { marginLeft: 6 },
  gap: { columnGap: 6 },
});
