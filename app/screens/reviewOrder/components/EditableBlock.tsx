/*
 * Draws a titled block with a word for changing it, and makes the whole of it one button.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useHalf } from '../../../common/inputs/useHalf';
import { namesOf } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { tr } from '../../../localisation/tr';

interface EditableBlockProps {
  title: string;
  onPress: () => void;
  /**
   * May be null: the title and the word for changing remain, so the block can still be tapped.
   */
  children: ReactNode;
  testID: string;
}

/**
 * `useHalf` is a hook, although it is called amid the styles. It has to run on every render, so it
 * can't move into a condition or into the style function of the Pressable.
 */
export const EditableBlock = ({ title, onPress, children, testID }: EditableBlockProps) => (
  <Pressable
    role="button"
    onPress={onPress}
    style={({ pressed }) => [styles.block, pressed && styles.pressed]}
    {...namesOf(testID)}
  >
    <View style={[styles.content, useHalf()]}>
      <ThemeText small bold>
        {title}
      </ThemeText>
      {children}
    </View>
    <ThemeText strong color={colors.fontSecondary}>
      {tr('common.change')}
    </ThemeText>
  </Pressable>
);

/**
 * With large letters or a long text the word for changing wraps below the content instead of
 * squeezing it.
 */
const styles = StyleSheet.create({
  block: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 12,
    minHeight: 44,
    paddingHorizontal: 20,
    paddingVertical: 14,
  },
  pressed: { opacity: 0.6 },
  content: { gap: 6 },
});
