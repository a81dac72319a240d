/*
 * Draws a form field that holds its own text and tells its owner about changes. What is typed is
 * cleaned, formatted, stored and then reported; the end of editing only cleans it, and lets the
 * owner put another text in its place. Focus and text together decide whether the label is raised
 * and whether an icon shows. One ref to the input serves the presses, the caret and the owner
 * alike.
 */
import { useCallback, useRef, useState } from 'react';
import {
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { removeEmojis } from '../../design/structure/pages/removeEmojis';
import { useLatest } from '../../helpers/useLatest';
import { tr } from '../../localisation/tr';
import { MaterialIcon } from '../icons/MaterialIcon';
import { MotionText, motion } from '../motion/motion';
import { namesOf } from '../namesOf';
import { saidAsOn } from '../saidAsOn';
import { widthOf } from '../text/widthOf';
import { colors } from '../theme/colors';
import { FONT_SIZES } from '../theme/FONT_SIZES';
import { useLetterScale } from '../useLetterScale';
import { boxStyles, growBox } from './boxStyles';
import { keepCaret } from './keepCaret';
import { keepFocus } from './keepFocus';

/**
 * These reach the input by the rest spread, which comes first there, so the field's own props win
 * over them. The exceptions are `autoCorrect` and `autoCapitalize`, taken out to be off unless
 * asked for.
 */
type HandedOn = Pick<
  TextInputProps,
  | 'autoCorrect'
  | 'autoCapitalize'
  | 'keyboardType'
  | 'autoFocus'
  | 'multiline'
  | 'numberOfLines'
  | 'placeholder'
  | 'clearButtonMode'
  | 'clearTextOnFocus'
  | 'enablesReturnKeyAutomatically'
  | 'onChange'
  | 'onKeyPress'
  | 'onSubmitEditing'
  | 'returnKeyType'
  | 'autoComplete'
>;

/**
 * Only what the native event and the one built on blur in the browser have in common.
 */
interface EndOfEditing {
  nativeEvent: { text: string };
}

export interface LabelledTextInputProps extends HandedOn {
  label?: string | null;
  /** The text at the start; from then on the field owns its text. */
  value?: string | null;
  /** Anything but nothing draws the error border. */
  error?: unknown;
  /**
   * False also greys the text and lets touches pass through the whole field, icons included.
   * `disabled` only stops the editing.
   */
  editable?: boolean;
  disabled?: boolean;
  /**
   * Read once, for the first render; from then on the eye decides.
   */
  secureTextEntry?: boolean;
  /** Offers the cross that clears the text. */
  showRightIcon?: boolean;
  /** Offers the eye that shows a hidden text. */
  showPwdIcon?: boolean;
  /**
   * Colours the eye as well as the cross.
   */
  clearIconColor?: string;
  /**
   * Done before `format`, which therefore never sees the emojis taken out.
   */
  stripEmojis?: boolean;
  /** Applied to each typed text before it is stored. */
  format?: ((text: string) => string) | null;
  /**
   * Called with the input when it is there, and with null when it goes.
   */
  getRef?: (input: TextInputInstance | null) => void;
  /**
   * Gets the cleaned and formatted text, and an empty one after the cross. Texts set at the end of
   * editing aren't reported here.
   */
  onChangeText?: (text: string) => void;
  /** Gets a setter that replaces the shown text, too. */
  onEndEditing?: (event: EndOfEditing, setText: (text: string) => void) => void;
  /**
   * Comes before the `onChangeText` with the empty text.
   */
  onClear?: () => void;
  onFocus?: () => void;
  onBlur?: () => void;
  maxLength?: number | null;
  testID?: string | null;
  accessibilityLabel?: string | null;
  style?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  inputFocusedStyle?: StyleProp<TextStyle>;
  /**
   * For the cross only; the eye doesn't take it.
   */
  rightIconStyle?: StyleProp<ViewStyle>;
}

/** Of the screen and of the box, at both sides. */
const AROUND_LABEL = 2 * (20 + 14);

/** Stands where the text will be, and above it then. */
function RisingLabel({ label, isRaised }: { label: string; isRaised: boolean }) {
  const letterScale = useLetterScale();
  // In a window 360 wide this leaves 292. If `widthOf` gives 20 and the letters are scaled by 1.5,
  // the widest size is 292 / 20 / 1.5, about 9.7, and the smaller of that and the usual size is
  // taken. An empty width counts as 1, so nothing is divided by zero.
  const room = useWindowDimensions().width - AROUND_LABEL;
  // Large letters give way before the words do.
  const widest = room / (widthOf(label) || 1) / letterScale;
  return (
    <MotionText
      aria-hidden
      numberOfLines={1}
      style={[
        boxStyles.label,
        isRaised
          ? boxStyles.labelRaised
          : [boxStyles.labelInside, growBox(letterScale).labelInside, styles.labelAlone],
        { fontSize: Math.min(isRaised ? FONT_SIZES.tiny : FONT_SIZES.base, widest) },
        motion({ transitionProperty: ['top', 'fontSize'], transitionDuration: 100 }),
      ]}
    >
      {label}
    </MotionText>
  );
}

/** The grey box of the forms, with a label that makes room for the text. */
export function LabelledTextInput({
  label = null,
  value = null,
  error = null,
  editable = true,
  disabled = false,
  secureTextEntry = false,
  showRightIcon = false,
  showPwdIcon = false,
  clearIconColor = colors.fontPrimaryLight2,
  stripEmojis = false,
  format = null,
  getRef,
  onChangeText,
  onEndEditing,
  onClear,
  onFocus,
  onBlur,
  maxLength = null,
  testID = null,
  accessibilityLabel = null,
  autoCorrect = false,
  autoCapitalize = 'none',
  style,
  inputStyle,
  inputFocusedStyle,
  rightIconStyle,
  ...handedOn
}: LabelledTextInputProps) {
  const input = useRef<TextInputInstance>(null);
  const grown = growBox(useLetterScale());
  const latestGetRef = useLatest(getRef);
  // The same function each time, or the input would be handed over anew at every letter.
  const ref = useCallback((created: TextInputInstance | null) => {
    // Null once the input is gone, which is why the delayed calls below ask with `?.`.
    input.current = created;
    latestGetRef.current?.(created);
  }, []);
  const [text, setText] = useState(value ?? '');
  const [isFocused, setIsFocused] = useState(false);
  const [isSecure, setIsSecure] = useState(secureTextEntry);
  // Also handed to `setText` as an updater, so it must depend on nothing but its argument and
  // `stripEmojis`.
  const clean = (dirty: string) => (stripEmojis ? removeEmojis(dirty) : dirty);
  // Cleaned again for drawing, as the starting value and a text set by the owner are stored as
  // they come.
  const shown = clean(text);

  const toShown = (typed: string) => (format ? format(clean(typed)) : clean(typed));
  // `keepCaret` needs the input while it still holds what was typed, so it is called here and not
  // after the render. It gets `toShown` as well, to format the part before the caret in the same
  // way and count its letters and digits.
  const type = (typed: string) => {
    const next = toShown(typed);
    keepCaret(input.current, typed, next, toShown);
    setText(next);
    onChangeText?.(next);
  };

  // Takes the text from the event and doesn't format it again. The owner is called after the
  // field's own `setText`, so a text it sets at once is the one that stays; that text isn't
  // formatted either, though emojis are still left out of what is drawn.
  const endEditing = (event: EndOfEditing) => {
    setText(clean(event.nativeEvent.text));
    onEndEditing?.(event, setText);
  };

  // Empties the state and the input itself, then tells the owner. The focus is asked for 20 ms
  // later, so that typing can go on.
  const clear = () => {
    setText('');
    onClear?.();
    input.current?.clear();
    onChangeText?.('');
    setTimeout(() => input.current?.focus(), 20);
  };

  const toggleSecure = () => {
    setIsSecure(!isSecure);
    if (Platform.OS !== 'ios') return;
    // Without a move of the caret, iOS draws the text at its old width.
    input.current?.setSelection(0, 0);
    // In a later task, so that the caret really moves in between: with six letters it goes to 0
    // and then back to 6.
    setTimeout(() => input.current?.setSelection(text.length, text.length));
  };

  // Without focus or text neither icon shows, and the text gets the room at the right.
  const hasIcon = isFocused && text !== '';
  const names = namesOf(testID, accessibilityLabel);

  return (
    <View style={[style, !editable && styles.untouchable]}>
      <Pressable
        tabIndex={-1}
        accessible={false}
        onPress={() => input.current?.focus()}
        style={styles.catcher}
      >
        <TextInput
          {...handedOn}
          {...names}
          accessibilityLabel={names.accessibilityLabel ?? label ?? undefined}
          aria-invalid={Boolean(error)}
          aria-required={label?.endsWith('*')}
          ref={ref}
          placeholderTextColor={colors.grey89}
          value={shown}
          editable={editable && !disabled}
          secureTextEntry={isSecure}
          maxLength={maxLength ?? undefined}
          autoCorrect={autoCorrect}
          autoCapitalize={autoCapitalize}
          onChangeText={type}
          onEndEditing={endEditing}
          onFocus={() => {
            setIsFocused(true);
            // React calls `clean` with the text stored at that moment, not with the one of this
            // render.
            setText(clean);
            onFocus?.();
          }}
          onBlur={({ nativeEvent }) => {
            setIsFocused(false);
            setText(clean);
            // In the browser the owner hears of the blur first and of the end of editing after it.
            onBlur?.();
            // The browser has no event of its own for the end of editing.
            if (Platform.OS === 'web' && 'text' in nativeEvent) {
              endEditing({ nativeEvent: { text: String(nativeEvent.text) } });
            }
          }}
          style={[
            boxStyles.box,
            grown.box,
            boxStyles.withoutRing,
            !label && boxStyles.withoutLabel,
            !hasIcon && styles.alone,
            !editable && { color: colors.grey89 },
            inputStyle,
            isFocused && [boxStyles.focused, inputFocusedStyle],
            error ? boxStyles.error : null,
          ]}
        />
        {label ? <RisingLabel label={label} isRaised={isFocused || text !== ''} /> : null}
      </Pressable>
      {hasIcon && showRightIcon ? (
        <FieldIcon
          name="cancel"
          label={tr('common.clear_all')}
          color={clearIconColor}
          onPress={clear}
          style={[grown.icon, rightIconStyle]}
        />
      ) : null}
      {hasIcon && showPwdIcon ? (
        <FieldIcon
          name={isSecure ? 'visibility' : 'visibility-off'}
          label={tr('common.show_password')}
          isOn={!isSecure}
          color={clearIconColor}
          onPress={toggleSecure}
          style={grown.icon}
        />
      ) : null}
    </View>
  );
}

interface FieldIconProps {
  name: 'cancel' | 'visibility' | 'visibility-off';
  label: string;
  /**
   * Left out for the cross, which only acts; given for the eye, which has two states.
   */
  isOn?: boolean;
  color: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * Out of the tab order, so that Tab goes from field to field. `keepFocus` matters because the icon
 * is drawn only while the input has the focus: losing it on mouse down would remove the icon
 * before the press is complete.
 */
function FieldIcon({ name, label, isOn, color, onPress, style }: FieldIconProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      {...saidAsOn(isOn)}
      tabIndex={-1}
      onPress={onPress}
      style={({ pressed }) => [styles.icon, pressed && styles.pressed, style]}
      {...keepFocus}
    >
      <MaterialIcon name={name} size={24} color={color} />
    </Pressable>
  );
}

/**
 * With unscaled letters the box is 56 high and an icon 24 + 2 * 10 = 44, so a top of (56 - 44) / 2
 * = 6 centres it. `growBox` replaces that top when the letters grow.
 */
const styles = StyleSheet.create({
  untouchable: { pointerEvents: 'none' },
  catcher: { cursor: 'auto' },
  // The whole width, where no icon stands.
  alone: { paddingRight: 10 },
  labelAlone: { right: 12 },
  // Room for a finger around the picture.
  icon: { position: 'absolute', top: 6, right: 0, padding: 10 },
  pressed: { opacity: 0.5 },
});
