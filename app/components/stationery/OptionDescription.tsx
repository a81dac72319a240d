/*
 * Shows the chosen option's name and price as the header of an accordion, with the description
 * folded beneath it. The Announcement around it carries name and amount in words, so that a change
 * of option is told as well as drawn.
 */
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { Announcement } from '../../common/Announcement';
import { Accordion } from '../../common/lists/Accordion';
import { namesOf } from '../../common/namesOf';
import { formatCurrency } from '../../common/price/formatCurrency';
import { Price } from '../../common/price/Price';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import type { UpsellOption } from '../../state/upsell';

interface OptionDescriptionProps {
  option: UpsellOption;
  /** What one price is for. */
  unit: string;
  /** It comes on top of the card's price. */
  isExtra: boolean;
  /** A star leads to the note that delivery costs more. */
  showStar: boolean;
}

/** What an option is called and costs; a press tells more of it. */
export function OptionDescription({ option, unit, isExtra, showStar }: OptionDescriptionProps) {
  const { longName, description, price, currency } = option;

  // The header goes to Accordion as a component, so its identity is kept while the values it draws
  // stay the same; a fresh function on each render would count to React as another component and
  // be mounted anew. A price of 0 reads as included, and an option without a price shows just its
  // name.
  const Header = useCallback(
    () => (
      <View style={styles.header}>
        <ThemeText base bold>
          {longName}
        </ThemeText>
        {price?.price === 0 ? <ThemeText small>{tr('common.included')}</ThemeText> : null}
        {price?.price ? (
          <View style={styles.price}>
            {isExtra ? (
              <ThemeText small bold>
                +{' '}
              </ThemeText>
            ) : null}
            <Price
              size="small"
              hidePrefix
              hideLeftMarginForReducedPrice={false}
              price={price.priceInitial}
              discountPrice={price.price}
              showStar={showStar}
              currency={currency}
            />
            <ThemeText small> /{unit}</ThemeText>
          </View>
        ) : null}
      </View>
    ),
    [longName, price, currency, unit, isExtra, showStar],
  );

  // Takes price.price, the one after a discount, and not priceInitial. 0 is falsy and becomes the
  // word for included instead of a formatted zero.
  const amount = price?.price ? formatCurrency(price.price, currency ?? '') : tr('common.included');
  return (
    <Announcement isStanding words={`${longName}, ${amount}`} {...namesOf('paperType.description')}>
      <Accordion AccordionHeader={Header} headerStyle={styles.row}>
        <ThemeText small style={styles.text}>
          {description}
        </ThemeText>
      </Accordion>
    </Announcement>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 60, paddingVertical: 8 },
  header: { flex: 1 },
  price: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' },
  text: { lineHeight: 20, paddingBottom: 10 },
});
