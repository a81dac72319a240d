import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import {
  MaterialCommunityIcon,
  type MaterialCommunityIconName,
} from '../../common/icons/MaterialCommunityIcon';
import { namesOf } from '../../common/namesOf';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';

export interface ChoiceControlProps {
  type?: 'radiobox' | 'checkbox';
  /** A text, or any element that is shown as it is. */
  label?: ReactNode;
  isChecked?: boolean;
  /** Gets the state to come. */
  onPress?: (isChecked: boolean) => void;
  textStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  /** Only the label stands there. */
  disabled?: boolean;
  /** Of the icon. */
  checkboxStyle?: StyleProp<TextStyle>;
  /** An icon without its tick is grey. */
  controlUnchecked?: boolean;
  accessibilityLabel?: string;
  testID?: string;
}

/** A row with a radio button or a check box. It holds no state. */
export function ChoiceControl({
  type = 'radiobox',
  label = '',
  isChecked = false,
  onPress,
  textStyle,
  style,
  disabled = false,
  checkboxStyle,
  controlUnchecked = false,
  accessibilityLabel,
  testID,
}: ChoiceControlProps) {
  const isText = typeof label === 'string';
  const words = isText ? (
    <View style={controlStyles.label}>
      <ThemeText style={textStyle} {...namesOf(testID && `${testID}_label`)}>
        {label}
      </ThemeText>
    </View>
  ) : (
    label
  );
  if (disabled) return <View style={[controlStyles.row, style]}>{words}</View>;

  return (
    <TouchableOpacity
      role={type === 'checkbox' ? 'checkbox' : 'radio'}
      aria-checked={isChecked}
      accessibilityLabel={accessibilityLabel ?? (isText && label ? label : undefined)}
      onPress={() => onPress?.(!isChecked)}
      style={[controlStyles.row, style]}
    >
      <MaterialCommunityIcon
        name={iconOf(type, isChecked)}
        size={24}
        testID={testID && `${testID}_${isChecked ? 'checked' : 'unchecked'}`}
        style={[
          controlStyles.control,
          checkboxStyle,
          isChecked && controlStyles.controlChecked,
          !isChecked && controlUnchecked && controlStyles.controlUnchecked,
        ]}
      />
      {words}
    </TouchableOpacity>
  );
}

const iconOf = (type: 'radiobox' | 'checkbox', isChecked: boolean): MaterialCommunityIconName => {
  if (isChecked) return `${type}-marked`;
  return type === 'checkbox' ? 'checkbox-blank-outline' : 'radiobox-blank';
};

export const controlStyles = StyleSheet.create({
  control: { color: colors.fontPrimaryLight2, marginRight: 14, marginTop: 2 },
  controlChecked: { color: colors.inputColor },
  controlUnchecked: { color: colors.textGrey },
  row: { flexDirection: 'row', alignItems: 'center', flexGrow: 1 },
  label: { flex: 1, alignItems: 'flex-start' },
});

/**
 * Makes such a row a grey box that turns blue when chosen: `radio`, and `radioSelected`, for `style`,
 * `radioBox` for `checkboxStyle`, `titleContainer` for a label of one's own.
 */
export const grayBoxRadio = StyleSheet.create({
  radio: {
    padding: 20,
    borderWidth: 1,
    marginBottom: 10,
    backgroundColor: colors.grayf7,
    borderColor: colors.grayf7,
  },
  radioSelected: { backgroundColor: colors.lightBlue2, borderColor: colors.inputColor },
  radioBox: { marginTop: -4, alignSelf: 'flex-start' },
  titleContainer: { flexGrow: 1, flexShrink: 1 },
  smallPadding: { padding: 10 },
  noGrow: { flexGrow: 0 },
});
