import type { Ref } from 'react';
import { type HostInstance, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { growing } from '../growing';
import { MaterialIcon } from '../icons/MaterialIcon';
import { TouchableOpacity } from '../TouchableOpacity';
import { colors } from '../theme/colors';
import { FONT_SIZES } from '../theme/FONT_SIZES';
import { ThemeText } from '../theme/ThemeText';
import { useLetterScale } from '../useLetterScale';
import { boxStyles, growBox } from './boxStyles';

export interface TextInputButtonProps {
  ref?: Ref<HostInstance>;
  value?: string | null;
  label?: string | null;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
  /** Changes the look only: callers test for themselves whether to open their picker. */
  disabled?: boolean;
  /** Anything but nothing draws the error border. */
  error?: unknown;
  testID?: string;
  accessibilityLabel?: string;
}

/** Looks like a text input, and opens a picker. */
export function TextInputButton({
  ref,
  value,
  label,
  style,
  onPress,
  disabled = false,
  error,
  testID,
  accessibilityLabel,
}: TextInputButtonProps) {
  const grown = growBox(useLetterScale());
  return (
    <TouchableOpacity
      ref={ref}
      aria-disabled={disabled}
      testID={testID}
      accessibilityLabel={accessibilityLabel}
      onPress={() => onPress?.()}
      style={growing([
        boxStyles.box,
        grown.box,
        !label && boxStyles.withoutLabel,
        styles.button,
        error ? boxStyles.error : null,
        style,
      ])}
    >
      {label ? (
        <ThemeText
          numberOfLines={1}
          style={[
            boxStyles.label,
            value ? styles.label : [boxStyles.labelInside, grown.labelInside, styles.labelInside],
          ]}
        >
          {label}
        </ThemeText>
      ) : null}
      <ThemeText base color={disabled ? colors.grey89 : colors.fontPrimary}>
        {value}
      </ThemeText>
      {disabled ? null : (
        <MaterialIcon
          name="expand-more"
          size={24}
          color={colors.fontPrimaryLight2}
          style={[styles.icon, grown.icon]}
        />
      )}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: { justifyContent: 'center' },
  // Where a text input has it: here its place counts from inside the border.
  label: { top: 3, left: 10, fontSize: FONT_SIZES.tiny },
  labelInside: { left: 10, marginTop: -2 },
  // Its border counts, too.
  icon: { position: 'absolute', right: 10, marginTop: 8 },
});
