/*
 * Draws one box with two inputs of two digits each, and leads the focus from the month to the
 * year. Both texts are kept here; the owner gives only the first ones and then hears of each
 * change. What is typed is stripped of all but digits before it is stored and reported. The focus
 * moves on by itself after two digits of the month, and from the year only through onNext.
 */
import { useRef, useState } from 'react';
import {
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  View,
  type ViewStyle,
} from 'react-native';
import { tr } from '../../localisation/tr';
import { colors } from '../theme/colors';
import { FONT_SIZES } from '../theme/FONT_SIZES';
import { ThemeText } from '../theme/ThemeText';
import { useLetterScale } from '../useLetterScale';
import { boxStyles, growBox } from './boxStyles';

export interface ExpiryDateInputProps {
  label: string;
  /** The digits at the start; from then on the field owns them. */
  month?: string;
  year?: string;
  /** Anything but nothing draws the error border. */
  error?: unknown;
  /**
   * Gets digits only, but perhaps one or none, and no check of the range: "13" arrives too.
   */
  onMonthChange?: (month: string) => void;
  onYearChange?: (year: string) => void;
  /** "Next" on the keyboard, behind the year. */
  onNext?: () => void;
  /** Of the month. */
  getRef?: (input: TextInputInstance | null) => void;
  style?: StyleProp<ViewStyle>;
}

/** Until when a card is good: month and year in one box. */
export function ExpiryDateInput({
  label,
  month: firstMonth = '',
  year: firstYear = '',
  error,
  onMonthChange,
  onYearChange,
  onNext,
  getRef,
  style,
}: ExpiryDateInputProps) {
  const monthInput = useRef<TextInputInstance>(null);
  const yearInput = useRef<TextInputInstance>(null);
  const [month, setMonth] = useState(firstMonth);
  const [year, setYear] = useState(firstYear);
  // One flag for both inputs, so that the border belongs to the whole box. On the way from month
  // to year the blur clears it and the focus that follows sets it again.
  const [isFocused, setIsFocused] = useState(false);
  const letterScale = useLetterScale();
  const yearLetters = tr('edit_credit_card.expiry_year');
  const grown = growBox(letterScale);
  // Does nothing while the year's input isn't mounted.
  const toYear = () => yearInput.current?.focus();

  // What both inputs have in common. With "submit" the return key leaves the focus where it is, so
  // the keyboard doesn't close before the next field takes over.
  const shared = {
    placeholderTextColor: colors.grey89,
    keyboardType: 'number-pad',
    maxLength: 2,
    returnKeyType: 'next',
    submitBehavior: 'submit',
    onFocus: () => setIsFocused(true),
    style: [styles.digits, boxStyles.withoutRing, { width: 32 * letterScale }],
  } as const;

  // A tap on the label or the empty part of the box goes to the month. The box itself is no stop
  // for the Tab key or a screen reader, as its inputs are reached on their own.
  return (
    <Pressable
      tabIndex={-1}
      accessible={false}
      onPress={() => monthInput.current?.focus()}
      style={[
        boxStyles.box,
        grown.box,
        styles.box,
        isFocused && boxStyles.focused,
        error ? boxStyles.error : null,
        style,
      ]}
    >
      <ThemeText
        aria-hidden
        numberOfLines={1}
        style={[boxStyles.label, boxStyles.labelRaised, styles.label]}
      >
        {label}
      </ThemeText>
      <View style={styles.row}>
        <TextInput
          {...shared}
          ref={(input) => {
            // The input has two users: this box, which focuses it on a tap, and the owner. Both
            // get null when it goes away.
            monthInput.current = input;
            getRef?.(input);
          }}
          accessibilityLabel={`${label} MM`}
          aria-invalid={Boolean(error)}
          autoComplete="cc-exp-month"
          placeholder="MM"
          value={month}
          onChangeText={(typed) => {
            // The input shows the stored text, so a character dropped here vanishes from the field
            // as well: "1/" becomes "1".
            const digits = typed.replace(/\D/g, '');
            setMonth(digits);
            onMonthChange?.(digits);
            // "12" moves on at once, but "1" waits, since a second digit may follow. The return
            // key leads on from a single digit.
            if (digits.length === 2) toYear();
          }}
          onSubmitEditing={toYear}
          onBlur={() => {
            setIsFocused(false);
            // Its keyboard of digits has no "next".
            if (Platform.OS === 'ios' && month) toYear();
          }}
        />
        <ThemeText base aria-hidden color={colors.grey89}>
          /
        </ThemeText>
        <TextInput
          {...shared}
          ref={yearInput}
          accessibilityLabel={`${label} ${yearLetters}`}
          aria-invalid={Boolean(error)}
          autoComplete="cc-exp-year"
          placeholder={yearLetters}
          value={year}
          onChangeText={(typed) => {
            // The same cut as for the month, but two digits don't move the focus.
            const digits = typed.replace(/\D/g, '');
            setYear(digits);
            onYearChange?.(digits);
          }}
          onSubmitEditing={onNext}
          onBlur={() => setIsFocused(false)}
        />
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: { paddingRight: 10, cursor: 'auto' },
  // Inside the border, where other boxes have theirs outside.
  label: { top: 3, left: 10, right: 10 },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 2 },
  digits: {
    flexShrink: 1,
    minWidth: 0,
    padding: 0,
    color: colors.fontPrimary,
    fontFamily: 'VeltraSans-Regular',
    fontSize: FONT_SIZES.base,
  },
});
