/*
 * Fills the place of a price that isn't there: a spinner while it loads, a row to try again once
 * it counts as missing, and otherwise nothing.
 */
import { StyleSheet, View } from 'react-native';
import { Spinner } from '../../common/loading/Spinner';
import { colors } from '../../common/theme/colors';
import { RetryRow } from '../RetryRow';
import type { DesignPage } from './useDesignPage';

type MissingPriceProps = Pick<DesignPage, 'isPriceLoading' | 'isPriceMissing' | 'retryPrice'>;

export function MissingPrice({ isPriceLoading, isPriceMissing, retryPrice }: MissingPriceProps) {
  // Loading is asked first, so with both flags set the spinner shows and not the retry row.
  if (isPriceLoading) {
    return (
      <View style={styles.row}>
        <Spinner size="small" color={colors.fontPrimaryLight3} />
      </View>
    );
  }
  if (!isPriceMissing) return null;
  return <RetryRow onRetry={retryPrice} testID="view_design_family.retry_price" />;
}

const styles = StyleSheet.create({
  row: { minHeight: 28, alignItems: 'flex-start', justifyContent: 'center' },
});
