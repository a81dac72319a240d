/*
 * Shows amounts as formatted text and through the Price component, to compare currencies,
 * discounts and VAT options. The first sample calls formatCurrency directly; the second leaves the
 * formatting to Price and varies its flags.
 */
import { StyleSheet } from 'react-native';
import { CurrencyFormattingType } from '../../../common/price/CurrencyFormattingType';
import { formatCurrency } from '../../../common/price/formatCurrency';
import { Price } from '../../../common/price/Price';
import { PlaceholderLinkText } from '../../../common/theme/PlaceholderLinkText';
import { ThemeText } from '../../../common/theme/ThemeText';
import { Sample, Section } from './Section';

/**
 * Split at single spaces into 16 codes, which are also the React keys. A double space would add an
 * empty code, and a repeated one a duplicate key.
 */
const currencies = 'NOK SEK DKK EUR GBP USD CAD AUD NZD CHF PLN CZK BRL MXN INR SGD'.split(' ');

/**
 * The discounted prices are 30 % off: 249 becomes 174.3 and 1249 becomes 874.3. In the GBP sample
 * the tag names have to match those that formatCurrency writes, since they mark the part that gets
 * the smaller sign style.
 */
export const PriceSamples = () => (
  <Section title="Prices">
    <Sample name="formatCurrency" row>
      {currencies.map((currency) => (
        <ThemeText key={currency} small>
          {formatCurrency(1234.5, currency)}
        </ThemeText>
      ))}
      <ThemeText small>{formatCurrency(1234.5, 'EUR', { locale: 'nl-NL' })}</ThemeText>
      <PlaceholderLinkText
        text={formatCurrency(12.5, 'GBP', { type: CurrencyFormattingType.TEXT_WITH_PLACEHOLDERS })}
        placeholderStartTag="sign"
        placeholderEndTag="end_sign"
        inlineMode
        placeholderTextStyle={styles.sign}
        style={styles.amount}
      />
    </Sample>
    <Sample name="Price" style={styles.list}>
      <Price price={249} currency="NOK" size="small" />
      <Price price={249} currency="NOK" size="small" showVat countryId="NO" />
      <Price price={24.9} currency="USD" size="small" showVat countryId="US" showStar />
      <Price price={249} discountPrice={174.3} currency="NOK" size="small" showDiscount />
      <Price
        price={1249}
        discountPrice={874.3}
        currency="SEK"
        size="base"
        showDiscount
        hidePrefix
        maxCharactersBeforeSplit={12}
      />
      <Price price={0} currency="EUR" size="small" drawDash />
      <Price price={39.5} currency="EUR" size="small" isPriceBySquare />
    </Sample>
  </Section>
);

const styles = StyleSheet.create({
  list: { gap: 8 },
  amount: { fontFamily: 'VeltraSans-Bold', fontSize: 28 },
  sign: { fontSize: 16 },
});
