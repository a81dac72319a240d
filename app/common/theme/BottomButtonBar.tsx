/*
 * Draws a bar with one main button, and whatever is passed as `children` in front of it in the
 * same row. The button's state and its press come wholly from the props.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useInsets } from '../useInsets';
import { colors } from './colors';
import { ThemeButton } from './ThemeButton';

export interface BottomButtonBarProps {
  title: string;
  onPress: () => void;
  isDisabled?: boolean;
  isLoading?: boolean;
  /**
   * Leaves out the line along the top edge.
   */
  noBorder?: boolean;
  customStyles?: StyleProp<ViewStyle>;
  testID?: string;
  /** Stands before the button. */
  children?: ReactNode;
}

/** The one way on, at the bottom of a page. */
export function BottomButtonBar({
  title,
  onPress,
  isDisabled,
  isLoading,
  noBorder,
  customStyles,
  testID,
  children,
}: BottomButtonBarProps) {
  const { bottom } = useInsets();
  // The bottom padding is the larger of 10 and the inset, not their sum: an inset of 34 gives 34,
  // one of 0 gives 10. `customStyles` stands last, so it can override this padding too.
  return (
    <View
      style={[
        styles.bar,
        !noBorder && styles.border,
        { paddingBottom: Math.max(10, bottom) },
        customStyles,
      ]}
    >
      {children}
      <ThemeButton
        title={title}
        onPress={onPress}
        disabled={isDisabled}
        isLoading={isLoading}
        testID={testID}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    paddingTop: 10,
    paddingHorizontal: 20,
    backgroundColor: colors.white,
  },
  border: { borderTopWidth: 1, borderColor: colors.border },
});
