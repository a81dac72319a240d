/*
 * Gives the shared close button the colour and spacing used in sheets; a caller's `style` comes
 * last in the array, so it wins over the defaults.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { colors } from '../../common/designSystem/colors';
import { CloseButton } from '../../common/theme/CloseButton';

interface SheetCloseButtonProps {
  testID: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

export const SheetCloseButton = ({ style, ...button }: SheetCloseButtonProps) => (
  <CloseButton
    color={colors.neutral90}
    {...button}
    style={[{ paddingHorizontal: 10, paddingVertical: 10, marginRight: 6 }, style]}
  />
);
