/*
 * Draws an outlined text field with a label that moves between the inside of the box and its top
 * border, icons at the right and a row of supporting text below. The value comes in through props
 * and typing only calls onChangeText, so the screen has to hand the new text back. The one state
 * kept here is whether the input really has the focus, which together with the value decides where
 * the label stands. Errors and the focus colour follow the screen's props.
 */
import { type Ref, useState } from 'react';
import {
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
import { tr } from '../../localisation/tr';
import { Announcement } from '../Announcement';
import { BMText } from '../designSystem/BMText';
import { colors } from '../designSystem/colors';
import { FIELD_FONT_SIZE, scale } from '../designSystem/scale';
import { MaterialIcon, type MaterialIconName } from '../icons/MaterialIcon';
import { linkTo } from '../linkTo';
import { MotionText, MotionView, motion } from '../motion/motion';
import { namesOf } from '../namesOf';
import { saidAsOn } from '../saidAsOn';
import { useLetterScale } from '../useLetterScale';

/**
 * Props that keep the names they have in TextInput. Four of them go straight through in
 * `handedOn`; keyboardType, autoCorrect and autoCapitalize are picked out for a default, and
 * onFocus and onBlur because the box has handlers of its own.
 */
type HandedOn = Pick<
  TextInputProps,
  | 'maxLength'
  | 'keyboardType'
  | 'autoFocus'
  | 'autoCorrect'
  | 'autoCapitalize'
  | 'autoComplete'
  | 'onSubmitEditing'
  | 'onFocus'
  | 'onBlur'
>;

export interface BMTextBoxProps extends HandedOn {
  label?: string;
  value: string;
  onChangeText?: (text: string) => void;
  placeHolderText?: string;
  placeholderTextColor?: string;
  /**
   * Puts the eye in place of the cross and hides the letters unless passwordVisible is set.
   */
  isFieldPassword?: boolean;
  passwordVisible?: boolean;
  /**
   * Pressing the eye changes nothing by itself: the owner has to answer with another
   * passwordVisible.
   */
  onVisibilityClick?: () => void;
  /**
   * The cross doesn't empty the box either; the owner has to set value to an empty text.
   */
  onClearClick?: () => void;
  /**
   * Turns border, label and supporting text red, adds the error mark and hands supportingText to
   * the announcement.
   */
  showError?: boolean;
  /**
   * For the colour only. The label goes by the real focus, so a box that was tapped raises its
   * label even while this is false.
   */
  isFocused?: boolean;
  /** The row below the box; its middle piece can be pressed. */
  supportingText?: string;
  supportingActionText?: string;
  supportingSecondText?: string;
  supportingAction?: () => void;
  supportingTextStyle?: StyleProp<TextStyle>;
  disabled?: boolean;
  testID?: string;
  accessibilityLabel?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Comes after the box's own look and can override it, except for the right padding, which is set
   * last to keep the text clear of the icons.
   */
  style?: StyleProp<TextStyle>;
  /** Reaches the input itself, so that a screen can move the focus on. */
  ref?: Ref<TextInputInstance>;
}

/** Whoever sends something wrong goes on there. React Native and its browser version each know one. */
const STAYS = { submitBehavior: 'submit', blurOnSubmit: false } as const;

/** The outlined box of the newer look. The screen owns its text, its errors and its focus. */
export function BMTextBox({
  label,
  value,
  onChangeText,
  placeHolderText,
  placeholderTextColor = colors.neutral70,
  isFieldPassword = false,
  passwordVisible = false,
  onVisibilityClick,
  onClearClick,
  showError = false,
  isFocused = false,
  supportingText,
  supportingActionText,
  supportingSecondText,
  supportingAction,
  supportingTextStyle,
  disabled = false,
  keyboardType = 'default',
  autoCorrect = false,
  autoCapitalize = 'none',
  onFocus,
  onBlur,
  testID,
  accessibilityLabel,
  containerStyle,
  style,
  ref,
  ...handedOn
}: BMTextBoxProps) {
  const [hasFocus, setHasFocus] = useState(false);
  // Larger letters make the box higher only once 42 times this exceeds 48: a factor of 1 leaves it
  // at 48, while 1.5 gives 63, both before scale().
  const letterScale = useLetterScale();
  // The value keeps clear of the label's lower half, and two lines of a long label fit inside.
  const height = scale(Math.max(48, 42 * letterScale));
  // Space above the border for the upper half of the raised label. Its top lies half its height
  // above this line, so its middle is on the border: with a factor of 1 and scale(8) being 8, it
  // reaches from -2 to 14 around 6.
  const outlineTop = 6 * letterScale;
  // Inside the box the label stands where the text goes, so it must leave for the focus as well as
  // for a value. A box without a label counts as raised, or its placeholder, which is shown only
  // then, would never appear.
  const isLabelRaised = hasFocus || value !== '' || !label;
  // An error wins over the focus, so a wrong field stays red while it is being corrected.
  const color = showError ? colors.destructive70 : isFocused ? colors.primary100 : colors.neutral70;
  const names = namesOf(testID, accessibilityLabel);

  // One piece of the row below, or null for a missing or empty text. Only the action is underlined
  // and can be pressed.
  const supporting = (text: string | undefined, isAction = false) =>
    text ? (
      <BMText
        fontStyle="bodyLarge"
        fontWeight="regular"
        fontSize={12}
        color={color}
        underline={isAction}
        style={supportingTextStyle}
        {...(isAction && linkTo(supportingAction))}
      >
        {text}
      </BMText>
    ) : null;

  // The order of the input's props matters. STAYS joins only where onSubmitEditing is given, so
  // that other fields close the keyboard as usual. The accessibility label comes after `names` and
  // falls back to the visible label, whose drawn copy is hidden from screen readers. A label that
  // ends in "*" marks the field as required.
  return (
    <View style={[styles.container, containerStyle]}>
      <View style={{ width: '100%', paddingTop: outlineTop }}>
        <TextInput
          {...handedOn}
          {...(handedOn.onSubmitEditing && STAYS)}
          {...names}
          accessibilityLabel={names.accessibilityLabel ?? label}
          aria-invalid={showError}
          aria-required={label?.endsWith('*')}
          ref={ref}
          value={value}
          onChangeText={onChangeText}
          placeholder={isLabelRaised ? placeHolderText : undefined}
          placeholderTextColor={placeholderTextColor}
          secureTextEntry={isFieldPassword && !passwordVisible}
          textContentType={isFieldPassword ? 'oneTimeCode' : undefined}
          editable={!disabled}
          keyboardType={keyboardType}
          autoCorrect={autoCorrect}
          autoCapitalize={autoCapitalize}
          onFocus={(event) => {
            // The owner's onFocus is called from here, as one left in `handedOn` would be replaced
            // by this handler.
            setHasFocus(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            // The label sinks back only if the value is empty.
            setHasFocus(false);
            onBlur?.(event);
          }}
          style={[
            styles.input,
            { height, borderColor: color },
            disabled && styles.disabled,
            style,
            { paddingRight: showError ? 76 : 44 },
          ]}
        />
        {label ? (
          <MotionView
            style={[
              styles.labelPlace,
              isLabelRaised
                ? { top: outlineTop - scale(8) * letterScale, height: scale(16) * letterScale }
                : { top: outlineTop + 1, height: height - 2 },
              motion({ transitionProperty: ['top', 'height'], transitionDuration: 100 }),
            ]}
          >
            <MotionText
              aria-hidden
              numberOfLines={isLabelRaised ? 1 : 2}
              style={[
                styles.label,
                isLabelRaised ? styles.labelRaised : styles.labelInside,
                { color },
                motion({ transitionProperty: 'fontSize', transitionDuration: 100 }),
              ]}
            >
              {label}
            </MotionText>
          </MotionView>
        ) : null}
        <View style={[styles.icons, { top: outlineTop + 1, height }]}>
          {value.length > 0 && !isFieldPassword && !disabled ? (
            <BoxIcon
              tabIndex={-1}
              name="close"
              label={tr('common.clear_all')}
              onPress={onClearClick}
            />
          ) : null}
          {isFieldPassword ? (
            <BoxIcon
              name={passwordVisible ? 'visibility' : 'visibility-off'}
              label={tr('common.show_password')}
              isOn={passwordVisible}
              onPress={onVisibilityClick}
            />
          ) : null}
          {showError ? (
            <MaterialIcon
              name="error-outline"
              size={22}
              color={colors.destructive70}
              style={styles.icon}
            />
          ) : null}
        </View>
      </View>
      <Announcement
        isError
        words={showError ? supportingText : undefined}
        style={styles.supporting}
      >
        {supporting(supportingText)}
        {supporting(supportingActionText, true)}
        {supporting(supportingSecondText)}
      </Announcement>
    </View>
  );
}

interface BoxIconProps {
  name: MaterialIconName;
  label: string;
  /**
   * For a button that is switched on and off, as the eye is; the cross leaves it out.
   */
  isOn?: boolean;
  /**
   * Takes the cross out of the tab order, so that the Tab key leads from a filled field on to the
   * next one.
   */
  tabIndex?: -1;
  onPress?: () => void;
}

/**
 * The handler is called without the press event, and a missing one does nothing.
 */
const BoxIcon = ({ name, label, isOn, tabIndex, onPress }: BoxIconProps) => (
  <Pressable
    role="button"
    tabIndex={tabIndex}
    aria-label={label}
    {...saidAsOn(isOn)}
    onPress={() => onPress?.()}
    style={({ pressed }) => [styles.iconButton, pressed && styles.pressed]}
  >
    <MaterialIcon name={name} size={22} color={colors.neutral70} />
  </Pressable>
);

/**
 * The icons' sizes belong together with the input's right padding. A button with a 22 wide picture
 * is 42 wide, of which its left margin takes back 10; with the 6 at the edge that makes 38, within
 * the padding of 44. The error mark adds 22 and a margin of 10, so 70 of 76.
 */
const styles = StyleSheet.create({
  container: { width: '100%', alignItems: 'center' },
  input: {
    paddingLeft: 16,
    borderWidth: 1,
    borderRadius: 8,
    backgroundColor: colors.white,
    fontFamily: 'VeltraSans-Regular',
    fontSize: FIELD_FONT_SIZE,
    color: colors.neutral90,
  },
  disabled: { color: colors.neutral50 },
  labelPlace: {
    position: 'absolute',
    left: 12,
    right: 44,
    alignItems: 'flex-start',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  label: {
    paddingHorizontal: 4,
    backgroundColor: colors.white,
    fontFamily: 'VeltraSans-Regular',
  },
  labelInside: { fontSize: scale(16), lineHeight: scale(18) },
  labelRaised: { fontSize: scale(12), lineHeight: scale(16) },
  icons: {
    position: 'absolute',
    right: 6,
    flexDirection: 'row',
    alignItems: 'center',
  },
  icon: { marginRight: 10 },
  // Room for a finger around the picture.
  iconButton: { padding: 10, margin: -10, marginRight: 0 },
  pressed: { opacity: 0.5 },
  supporting: { width: '100%', paddingLeft: 16, flexDirection: 'row', flexWrap: 'wrap' },
});
