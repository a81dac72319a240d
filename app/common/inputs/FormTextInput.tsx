import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import {
  Image,
  type ImageSourcePropType,
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { namesOf } from '../namesOf';
import { colors } from '../theme/colors';
import { FONT_SIZES } from '../theme/FONT_SIZES';
import { ThemeText } from '../theme/ThemeText';
import { boxStyles } from './boxStyles';
import { keepFocus } from './keepFocus';

export interface FormTextInputProps
  extends Pick<
    TextInputProps,
    'keyboardType' | 'autoCapitalize' | 'autoCorrect' | 'returnKeyType' | 'returnKeyLabel'
  > {
  label?: string | null;
  value?: string | null;
  error?: unknown;
  password?: boolean;
  multiline?: boolean;
  disabled?: boolean;
  /** Shows the focus look without the focus. */
  focused?: boolean;
  ifFocusDisabled?: boolean;
  icon?: ImageSourcePropType;
  /** Icon, label, input and suffix in one row. */
  horizontal?: boolean;
  /** A text after the input, such as a unit. */
  suffix?: string;
  suffixStyle?: StyleProp<TextStyle>;
  /** Shown only while the input has the focus. */
  children?: ReactNode;
  format?: ((text: string) => string) | null;
  onChangeText?: (text: string) => void;
  /** A field of several lines with it takes the return key as the way to the next field. */
  onSubmitEditing?: () => void;
  onFocusChange?: (isFocused: boolean) => void;
  maxLength?: number | null;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  testID?: string;
  accessibilityLabel?: string;
  /** For moving the focus. */
  ref?: Ref<FormTextInputHandle>;
}

export interface FormTextInputHandle {
  input: TextInputInstance | null;
}

/** The grey field of the editors. It keeps its own text, and follows the owner's when that differs. */
export function FormTextInput(props: FormTextInputProps) {
  const {
    label = null,
    error = null,
    password = false,
    multiline = false,
    disabled = false,
    autoCapitalize = 'none',
    keyboardType = 'default',
    testID,
    accessibilityLabel,
  } = props;
  const input = useRef<TextInputInstance>(null);
  useImperativeHandle(props.ref, () => ({
    get input() {
      return input.current;
    },
  }));
  const [value, setValue] = useState(props.value ?? '');
  const [hasFocus, setHasFocus] = useState(false);

  // The owner's text counts each time that the owner draws, not only when it changes: so an owner
  // takes back a typed text by keeping its own.
  const [seenProps, setSeenProps] = useState(props);
  if (props !== seenProps) {
    setSeenProps(props);
    if (props.value != null && props.value !== value) setValue(props.value);
  }

  const changeFocus = (isFocused: boolean) => {
    setHasFocus(isFocused);
    props.onFocusChange?.(isFocused);
  };

  const names = namesOf(testID, accessibilityLabel);

  return (
    <Pressable
      tabIndex={-1}
      accessible={false}
      testID={testID && `${testID}-container`}
      onPress={() => !disabled && input.current?.focus()}
      style={[
        styles.box,
        props.horizontal && styles.horizontal,
        multiline && styles.multiline,
        error ? styles.error : null,
        (hasFocus || props.focused) && !props.ifFocusDisabled && styles.focused,
        props.style,
      ]}
    >
      {props.icon ? <Image source={props.icon} /> : null}
      {label ? (
        <ThemeText tiny color={error ? colors.cinnabar : colors.grey89}>
          {label}
        </ThemeText>
      ) : null}
      <TextInput
        ref={input}
        {...names}
        accessibilityLabel={names.accessibilityLabel ?? label ?? undefined}
        aria-invalid={Boolean(error)}
        value={value}
        editable={!disabled}
        multiline={multiline}
        // Browsers don't let the field grow with its text, as phones do.
        {...(multiline && Platform.OS === 'web' && { rows: Math.max(2, value.split('\n').length) })}
        secureTextEntry={password}
        autoCorrect={props.autoCorrect ?? false}
        autoCapitalize={autoCapitalize}
        keyboardType={autoCapitalize === 'none' ? keyboardType : undefined}
        returnKeyType={props.returnKeyType ?? 'next'}
        returnKeyLabel={props.returnKeyLabel ?? 'next'}
        maxLength={props.maxLength ?? undefined}
        onChangeText={(typed) => {
          const next = props.format ? props.format(typed) : typed;
          setValue(next);
          props.onChangeText?.(next);
        }}
        submitBehavior={multiline && props.onSubmitEditing ? 'submit' : undefined}
        // The browser's input knows only the older name.
        {...(multiline && props.onSubmitEditing && Platform.OS === 'web' && { blurOnSubmit: true })}
        onSubmitEditing={() => props.onSubmitEditing?.()}
        onFocus={() => changeFocus(true)}
        onBlur={() => changeFocus(false)}
        style={[
          styles.input,
          multiline && styles.growing,
          props.horizontal && styles.inputInRow,
          boxStyles.withoutRing,
          props.inputStyle,
        ]}
      />
      {hasFocus && props.children ? <View {...keepFocus}>{props.children}</View> : null}
      {props.suffix ? <ThemeText style={props.suffixStyle}>{props.suffix}</ThemeText> : null}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: {
    minHeight: 50,
    paddingVertical: 2,
    marginBottom: 10,
    paddingLeft: 12,
    paddingRight: 30,
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: 'transparent',
    borderRadius: 6,
    backgroundColor: colors.grayf0,
  },
  horizontal: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  multiline: { paddingTop: 10, paddingBottom: 15 },
  error: { borderColor: colors.inputError },
  focused: { borderColor: colors.inputColor },
  input: {
    margin: 0,
    padding: 0,
    color: colors.darkGreyBlue,
    fontFamily: 'VeltraSans-Regular',
    fontSize: FONT_SIZES.base,
  },
  // For lines that wrap, in browsers that know it.
  growing: { fieldSizing: 'content' } as object,
  // Makes room for the unit after it.
  inputInRow: { flex: 1, minWidth: 0, textAlign: 'right' },
});
