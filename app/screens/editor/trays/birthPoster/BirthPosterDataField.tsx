/*
 * Holds the two kinds of row in the birth data form: a text input with a clear button, and a
 * pressable row that shows a date or time as text. Neither keeps a value; both show what they are
 * given and report back through callbacks. They share their label and spacing styles, so they line
 * up when mixed.
 */
import { type KeyboardTypeOptions, Pressable, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../../../common/icons/MaterialIcon';
import { FormTextInput } from '../../../../common/inputs/FormTextInput';
import { namesOf } from '../../../../common/namesOf';
import { colors } from '../../../../common/theme/colors';
import { ThemeText } from '../../../../common/theme/ThemeText';
import { tr } from '../../../../localisation/tr';

interface BirthPosterDataFieldProps {
  title: string;
  /**
   * An empty string hides the clear button.
   */
  value: string;
  /** Of numbers; a name begins with capitals. */
  keyboardType?: KeyboardTypeOptions;
  /**
   * Also called with an empty string by the clear button, so clearing takes the same path as
   * typing.
   */
  onChangeText: (text: string) => void;
  /**
   * Called when the input gains focus, not when it loses it.
   */
  onFocus: () => void;
  testID: string;
}

/**
 * The keyboard type also decides on capitals: if one is given they are off, and without one each
 * word starts with a capital. The clear button lies over the right end of the input and names the
 * field in its accessibility label, since several such buttons can be on one form.
 */
export const BirthPosterDataField = ({
  title,
  value,
  keyboardType,
  onChangeText,
  onFocus,
  testID,
}: BirthPosterDataFieldProps) => (
  <View style={styles.field}>
    <ThemeText size={18} bold style={styles.label}>
      {title}
    </ThemeText>
    <View>
      <FormTextInput
        value={value}
        keyboardType={keyboardType}
        autoCapitalize={keyboardType ? 'none' : 'words'}
        returnKeyType="done"
        onChangeText={onChangeText}
        onFocusChange={(isFocused) => isFocused && onFocus()}
        accessibilityLabel={title}
        testID={testID}
        style={styles.input}
      />
      {value !== '' && (
        <Pressable
          role="button"
          accessibilityLabel={`${tr('card_editor.text_editor.clear')}: ${title}`}
          onPress={() => onChangeText('')}
          style={styles.end}
        >
          <MaterialIcon name="close" size={18} color={colors.grey82} />
        </Pressable>
      )}
    </View>
  </View>
);

interface DateInputFieldProps {
  title: string;
  text: string;
  /**
   * True while the wheels for this row are open. It draws the border and is told to screen readers
   * as the expanded state.
   */
  focused: boolean;
  onFocus: () => void;
  testID: string;
}

/**
 * Typing is impossible here; a press only asks the parent to open the wheels. The accessibility
 * label joins title and text, so the current value is read out with the name.
 */
export const DateInputField = ({ title, text, focused, onFocus, testID }: DateInputFieldProps) => (
  <View style={styles.field}>
    <ThemeText size={18} bold style={styles.label}>
      {title}
    </ThemeText>
    <Pressable
      role="button"
      aria-expanded={focused}
      accessibilityLabel={`${title}: ${text}`}
      {...namesOf(testID)}
      onPress={onFocus}
      style={[styles.date, focused && styles.focused]}
    >
      <ThemeText base color={colors.darkGreyBlue}>
        {text}
      </ThemeText>
      <MaterialIcon name="chevron-right" size={22} color={colors.grey82} />
    </Pressable>
  </View>
);

/**
 * Two measures depend on each other: the input's right padding of 44 equals the width of the clear
 * button, which keeps long text from running beneath it. The date row has a transparent border of
 * 2 from the start, so focus changes only its colour and the content does not shift.
 */
const styles = StyleSheet.create({
  field: { marginBottom: 16 },
  label: { marginBottom: 6 },
  input: { marginBottom: 0, paddingRight: 44 },
  end: {
    position: 'absolute',
    right: 0,
    width: 44,
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
  },
  date: {
    minHeight: 50,
    paddingLeft: 12,
    paddingRight: 11,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderWidth: 2,
    borderColor: 'transparent',
    borderRadius: 6,
    backgroundColor: colors.grayf0,
  },
  focused: { borderColor: colors.inputColor },
});
