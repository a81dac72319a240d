import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { colors } from '../../common/theme/colors';
import { FONT_SIZES } from '../../common/theme/FONT_SIZES';
import { ThemeButton, type ThemeButtonProps } from '../../common/theme/ThemeButton';

export interface PickerButtonProps extends ThemeButtonProps {
  title: string;
  iconStyle?: StyleProp<TextStyle>;
}

/** Shows what is chosen, such as a quantity, and opens the choice. */
export const PickerButton = ({
  iconStyle,
  buttonStyle,
  textStyle,
  ...button
}: PickerButtonProps) => (
  <ThemeButton
    shrink
    slimText
    {...button}
    buttonStyle={[styles.button, buttonStyle]}
    textStyle={[styles.text, textStyle]}
  >
    <MaterialIcon name="chevron-right" size={24} style={[styles.icon, iconStyle]} />
  </ThemeButton>
);

const styles = StyleSheet.create({
  // The icon comes first in a button, and stands at its end here.
  button: {
    flexDirection: 'row-reverse',
    justifyContent: 'space-between',
    minHeight: 44,
    borderRadius: 2,
    paddingLeft: 10,
    paddingRight: 15,
    backgroundColor: colors.grayf2,
  },
  text: {
    fontFamily: 'VeltraSans-Regular',
    color: colors.fontPrimary,
    fontSize: FONT_SIZES.small,
  },
  icon: { marginLeft: 20, color: colors.fontPrimaryLight3 },
});
