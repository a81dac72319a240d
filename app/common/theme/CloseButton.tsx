/*
 * Draws a close icon in a touchable with a translated label. The remaining props are spread after
 * that label and can replace it; the handler comes later, and `style` lies over the default
 * padding.
 */
import { tr } from '../../localisation/tr';
import { MaterialIcon } from '../icons/MaterialIcon';
import { namesOf } from '../namesOf';
import { TouchableOpacity, type TouchableOpacityProps } from '../TouchableOpacity';

export interface CloseButtonProps extends Omit<TouchableOpacityProps, 'onPress'> {
  /**
   * Called without the press event, so a function with optional parameters gets none by accident.
   */
  onPress?: () => void;
  color?: string;
}

export function CloseButton({
  onPress,
  style,
  color = '#042C5C',
  testID,
  ...touchable
}: CloseButtonProps) {
  return (
    <TouchableOpacity
      accessibilityLabel={tr('common.close')}
      {...touchable}
      {...namesOf(testID)}
      onPress={() => onPress?.()}
      style={[{ paddingHorizontal: 16, paddingVertical: 8 }, style]}
    >
      <MaterialIcon name="close" size={24} color={color} />
    </TouchableOpacity>
  );
}
