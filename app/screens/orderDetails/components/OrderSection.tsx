/*
 * Frames a part of the page with a top border and a level 2 heading above its children. `onLayout`
 * sits on the outer view, so a parent learns the position of the whole section, heading and
 * padding included.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { namesOf } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';

interface OrderSectionProps extends Pick<ViewProps, 'onLayout'> {
  title: string;
  testID?: string;
  children: ReactNode;
}

export const OrderSection = ({ title, testID, onLayout, children }: OrderSectionProps) => (
  <View style={styles.section} onLayout={onLayout}>
    <ThemeText base bold role="heading" aria-level={2} {...namesOf(testID)}>
      {title}
    </ThemeText>
    {children}
  </View>
);

const styles = StyleSheet.create({
  section: {
    paddingHorizontal: 20,
    paddingVertical: 18,
    gap: 8,
    borderTopWidth: 1,
    borderColor: colors.border,
  },
});
