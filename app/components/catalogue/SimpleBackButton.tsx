/*
 * Draws a back arrow for the navigation bar that returns to the previous screen when pressed, with
 * a translated label for screen readers.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { NavBarButton } from '../../common/header/NavBarButton';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { colors } from '../../common/theme/colors';
import { tr } from '../../localisation/tr';

export interface SimpleBackButtonProps {
  /**
   * Only `goBack` is required, so any navigation object will do. It is called without arguments,
   * so the press event never reaches it.
   */
  navigation: { goBack: () => void };
  style?: StyleProp<ViewStyle>;
}

/** For screens that draw a header of their own. */
export const SimpleBackButton = ({ navigation, style }: SimpleBackButtonProps) => (
  <NavBarButton
    iconMaterial={
      <MaterialCommunityIcon name="keyboard-backspace" size={24} color={colors.textGrey} />
    }
    onPress={() => navigation.goBack()}
    testID="common.Back"
    accessibilityLabel={tr('common.back')}
    style={style}
  />
);
