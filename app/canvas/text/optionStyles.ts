import { StyleSheet } from 'react-native';
import { colors } from '../../common/theme/colors';

/** Buttons of the text styling panel. */
export const optionStyles = StyleSheet.create({
  button: {
    minWidth: 36,
    height: 36,
    paddingHorizontal: 6,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 4,
    borderColor: 'transparent',
  },
  selected: { borderColor: colors.selectedBorder, backgroundColor: colors.strikeColor },
  group: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
