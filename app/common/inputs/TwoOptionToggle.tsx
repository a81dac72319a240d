/*
 * Shows a choice between two texts as a radio group. The choice is kept here, so that a press is
 * drawn without waiting for the owner, and is reported by its index; a new `defaultOption` from
 * the owner replaces it.
 */
import { useEffect, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '../theme/colors';
import { ThemeText } from '../theme/ThemeText';
import { wholeWords } from '../wholeWords';

interface TwoOptionToggleProps {
  /**
   * The texts are also the keys of the halves, so the two must differ.
   */
  options: readonly [string, string];
  /** Follows its owner; a press shows at once. */
  defaultOption?: 0 | 1;
  onSelectOption: (option: 0 | 1) => void;
  /** What is chosen between. */
  label?: string;
  /**
   * The least height, as wrapped words may need more. Half of it rounds the outer corners, and a
   * low button gets a larger reach: 30 leaves (44 - 30) / 2 = 7 above and below.
   */
  height?: number;
  style?: StyleProp<ViewStyle>;
}

/** Two halves of one button, of which one is on. */
export function TwoOptionToggle({
  options,
  defaultOption = 0,
  onSelectOption,
  label,
  height = 55,
  style,
}: TwoOptionToggleProps) {
  const [chosen, setChosen] = useState(defaultOption);
  // Runs only when `defaultOption` changes. An owner that leaves it at 0 after a press on the
  // second half doesn't undo that press.
  useEffect(() => setChosen(defaultOption), [defaultOption]);

  return (
    <View role="radiogroup" aria-label={label} style={[styles.row, style]}>
      {options.map((text, index) => {
        // The pair has no other index, which the cast tells the compiler.
        const option = index as 0 | 1;
        const isChosen = chosen === option;
        return (
          <Pressable
            key={text}
            role="radio"
            aria-checked={isChosen}
            hitSlop={{ top: (44 - height) / 2, bottom: (44 - height) / 2 }}
            onPress={() => {
              setChosen(option);
              onSelectOption(option);
            }}
            style={[
              styles.half,
              { minHeight: height },
              option === 0
                ? { borderTopLeftRadius: height / 2, borderBottomLeftRadius: height / 2 }
                : { borderTopRightRadius: height / 2, borderBottomRightRadius: height / 2 },
              isChosen && styles.chosen,
            ]}
          >
            <ThemeText center bold={isChosen} color={isChosen ? colors.white : colors.grey89}>
              {text}
            </ThemeText>
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * `chosen` comes last in the list of styles and changes colours only, so the halves keep their
 * size.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  half: {
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: 4,
    ...wholeWords,
    borderWidth: 1,
    borderColor: colors.grey89,
    backgroundColor: colors.white,
  },
  chosen: { borderColor: colors.primary, backgroundColor: colors.primary },
});
