/*
 * Frames one group of filters with a heading, which also names the group for screen readers.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';

interface FilterSectionProps {
  title: string;
  /**
   * The line above a section separates it from the one before, so the first goes without. Left
   * out, it counts as false and the line is drawn.
   */
  isFirst?: boolean;
  children: ReactNode;
}

export const FilterSection = ({ title, isFirst = false, children }: FilterSectionProps) => (
  <View role="group" aria-label={title} style={[styles.section, !isFirst && styles.separated]}>
    <ThemeText base bold role="heading" style={styles.title}>
      {title}
    </ThemeText>
    {children}
  </View>
);

const styles = StyleSheet.create({
  section: { marginHorizontal: 20, paddingVertical: 16 },
  separated: { borderTopWidth: 1, borderColor: colors.greyE6 },
  title: { marginBottom: 8 },
});
