import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';

interface MissingPriceProps {
  isLoading: boolean;
  hasFailed: boolean;
  onRetry: () => void;
}

/** Stands where the price will be. */
export function MissingPrice({ isLoading, hasFailed, onRetry }: MissingPriceProps) {
  if (isLoading) {
    return (
      <View style={styles.row}>
        <ActivityIndicator size="small" color={colors.fontPrimaryLight3} />
      </View>
    );
  }
  if (!hasFailed) return null;
  return (
    <View style={styles.row}>
      <ThemeText small color={colors.fontPrimaryLight3} style={styles.failure}>
        {tr('errorBoundary.main_text')}
      </ThemeText>
      <ThemeButton
        secondary
        shrink
        noBorder
        title={tr('common.try_again')}
        onPress={onRetry}
        testID="view_design_family.retry_price"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 8,
  },
  failure: { flexShrink: 1 },
});
