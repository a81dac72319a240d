/*
 * Wraps a Pressable with the look from optionStyles and with what a screen reader is told. The
 * styles are worked out anew as the press begins and ends; the caller's style comes last and so
 * wins over the selected and pressed looks.
 */
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, type ViewStyle } from 'react-native';
import { MaterialIcon, type MaterialIconName } from '../../common/icons/MaterialIcon';
import { namesOf } from '../../common/namesOf';
import { saidAsOn } from '../../common/saidAsOn';
import { colors } from '../../common/theme/colors';
import { optionStyles } from './optionStyles';

export interface OptionButtonProps {
  /**
   * Takes precedence: children are drawn only when there is no icon.
   */
  icon?: MaterialIconName;
  children?: ReactNode;
  isSelected?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /**
   * Falls back to testID, so a button without children that can be read should be given one.
   */
  accessibilityLabel?: string;
}

/** A button of the text styling panel; one that can be on says whether it is. */
export const OptionButton = ({
  icon,
  children,
  isSelected,
  onPress,
  style,
  testID,
  accessibilityLabel = testID,
}: OptionButtonProps) => (
  <Pressable
    role="button"
    {...saidAsOn(isSelected)}
    {...namesOf(testID, accessibilityLabel)}
    hitSlop={4}
    onPress={onPress}
    style={({ pressed }) => [
      optionStyles.button,
      isSelected && optionStyles.selected,
      pressed && { opacity: 0.5 },
      style,
    ]}
  >
    {icon ? <MaterialIcon name={icon} size={24} color={colors.fontPrimaryLight2} /> : children}
  </Pressable>
);
