/*
 * Draws one line of a summary, with a label and either a formatted sum or words in its place.
 */
import { StyleSheet, View } from 'react-native';
import { useHalf } from '../../common/inputs/useHalf';
import { namesOf } from '../../common/namesOf';
import { Price } from '../../common/price/Price';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';

/**
 * `text` wins over `sum`, but an empty one counts as none. With neither, the row shows a price of
 * 0.
 */
interface TotalRowProps {
  label: string;
  sum?: number;
  currency: string;
  /** Words in the sum's place. */
  text?: string;
  testID?: string;
}

/**
 * `useHalf` is a hook although it is called within the markup, so it must run on each render: keep
 * it out of the branches below.
 */
export const TotalRow = ({ label, sum = 0, currency, text, testID }: TotalRowProps) => (
  <View style={styles.row} {...namesOf(testID)}>
    <ThemeText small color={colors.fontPrimaryLight3} style={useHalf()}>
      {label}
    </ThemeText>
    {text ? (
      <ThemeText small bold>
        {text}
      </ThemeText>
    ) : (
      <Price hidePrefix size="small" price={sum} currency={currency} />
    )}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'flex-end',
    columnGap: 12,
  },
});
