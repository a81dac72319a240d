/*
 * Puts an error text and a "try again" button side by side; the caller does the loading again in
 * `onRetry`, as no state is kept here.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '../common/theme/colors';
import { ThemeButton } from '../common/theme/ThemeButton';
import { ThemeText } from '../common/theme/ThemeText';
import { tr } from '../localisation/tr';

interface RetryRowProps {
  onRetry: () => void;
  testID: string;
}

/** In the place of what didn't come. */
export const RetryRow = ({ onRetry, testID }: RetryRowProps) => (
  <View style={styles.row}>
    <ThemeText small color={colors.fontPrimaryLight3} style={styles.text}>
      {tr('errorBoundary.main_text')}
    </ThemeText>
    <ThemeButton
      secondary
      shrink
      noBorder
      title={tr('common.try_again')}
      onPress={onRetry}
      testID={testID}
    />
  </View>
);

/**
 * React Native doesn't shrink items by default, so without `flexShrink` a long translation could
 * push the button out of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flexShrink: 1 },
});
