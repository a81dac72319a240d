/*
 * Lays out the frame that the sample groups share: a white card with a heading, and within it
 * captioned blocks. Both parts only arrange their children and keep no state.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '../../../common/designSystem/colors';
import { ThemeText } from '../../../common/theme/ThemeText';

export const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <ThemeText h6 bold role="heading" aria-level={2}>
      {title}
    </ThemeText>
    {children}
  </View>
);

interface SampleProps {
  name: string;
  /** Side by side, as far as they fit. */
  row?: boolean;
  /**
   * Applied after the row style, so it wins where both set a value: a gap of 28 passed here
   * replaces the 12 of a row.
   */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export const Sample = ({ name, row, style, children }: SampleProps) => (
  <View style={styles.sample}>
    <ThemeText tiny color={colors.neutral70}>
      {name}
    </ThemeText>
    <View style={[row && styles.row, style]}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  section: { padding: 16, gap: 16, borderRadius: 16, backgroundColor: colors.white },
  sample: { gap: 8 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
});
