/*
 * Draws the bar above a text form, with a close button, a title in the middle and an apply button.
 * It decides nothing itself: each button only calls its callback, and closing or saving is up to
 * the host.
 */
import type { ReactElement } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { namesOf } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';

export interface TextModalHeaderProps {
  /**
   * An empty title draws no text at all, so `titleView` can stand there alone.
   */
  title?: string;
  /** Shown after the title. */
  titleView?: ReactElement | null;
  /**
   * Without this callback the button is still drawn but does nothing; `isLeftButtonHidden` is what
   * removes it.
   */
  onCancelButtonPress?: () => void;
  onApplyButtonPress?: () => void;
  /**
   * An empty place stays where the button was, so the title does not move to the left.
   */
  isLeftButtonHidden?: boolean;
  showBorder?: boolean;
  /**
   * The start of both buttons' names: `form` would give `form_close` and `form_apply`.
   */
  testID?: string;
}

/** Of the forms in which texts are typed: leave on the left, apply on the right. */
export function TextModalHeader({
  title = '',
  titleView,
  onCancelButtonPress,
  onApplyButtonPress,
  isLeftButtonHidden = false,
  showBorder = false,
  testID = '',
}: TextModalHeaderProps) {
  return (
    <View style={[styles.row, showBorder && styles.border]}>
      {isLeftButtonHidden ? (
        <View style={styles.place} />
      ) : (
        <Pressable
          role="button"
          {...namesOf(`${testID}_close`, tr('common.close'))}
          hitSlop={8}
          onPress={onCancelButtonPress}
          style={styles.button}
        >
          <MaterialIcon name="close" size={24} color={colors.fontPrimaryLight2} />
        </Pressable>
      )}
      <View style={styles.middle}>
        {title ? <ThemeText bold>{title}</ThemeText> : null}
        {titleView}
      </View>
      <Pressable
        role="button"
        {...namesOf(`${testID}_apply`, tr('common.done'))}
        hitSlop={8}
        onPress={onApplyButtonPress}
        style={styles.button}
      >
        <MaterialIcon name="check" size={24} color={colors.fontPrimaryLight2} />
      </Pressable>
    </View>
  );
}

/**
 * `place` must stay as wide as a button's `minWidth`, or the title shifts when the left button is
 * hidden. A 24 point icon fits in those 30 points, and the `hitSlop` of 8 on either side makes 46
 * to touch, still within the row's padding of 12.
 */
const styles = StyleSheet.create({
  row: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
    backgroundColor: colors.white,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
  },
  border: { borderBottomWidth: 1, borderBottomColor: colors.border },
  place: { width: 30 },
  button: { minWidth: 30, height: 44, alignItems: 'center', justifyContent: 'center' },
  middle: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
