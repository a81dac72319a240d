/*
 * Shows a general error text with a button that calls onRetry. The text is also handed to
 * Announcement, marked as an error.
 */
import { StyleSheet } from 'react-native';
import { Announcement } from '../../../common/Announcement';
import { BMText } from '../../../common/designSystem/BMText';
import { Button } from '../../../common/designSystem/Button';
import { tr } from '../../../localisation/tr';

/**
 * The cause of the failure isn't passed in, so the wording is the same for all of them; retrying
 * is left wholly to the caller.
 */
export const FailedSearch = ({ onRetry }: { onRetry: () => void }) => (
  <Announcement isError words={tr('errorBoundary.main_text')} style={styles.block}>
    <BMText fontStyle="bodyMedium" fontWeight="regular" center>
      {tr('errorBoundary.main_text')}
    </BMText>
    <Button
      type="secondary"
      size="medium"
      title={tr('common.try_again')}
      onPress={onRetry}
      style={styles.button}
    />
  </Announcement>
);

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: 12, paddingVertical: 16, paddingHorizontal: 24 },
  button: { flexGrow: 0, minHeight: 44 },
});
