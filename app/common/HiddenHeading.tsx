import { StyleSheet } from 'react-native';
import { ThemeText } from './theme/ThemeText';

/** Names a screen without a visible title, for screen readers and the browser's tab. */
export const HiddenHeading = ({ children }: { children: string }) => (
  <ThemeText role="heading" style={styles.hidden}>
    {children}
  </ThemeText>
);

const styles = StyleSheet.create({
  hidden: { position: 'absolute', opacity: 0, pointerEvents: 'none' },
});
