/*
 * A labelled slider with its number beside it. During a drag only the local value changes, and the
 * number with it; the parent hears of the result through onSelect at the end and answers with a
 * new selectedValue.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Slider } from '../../common/inputs/Slider';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { formatNumber } from '../../localisation/formatNumber';
import { tr } from '../../localisation/tr';

export interface FontSizeSliderProps {
  minValue: number;
  maxValue: number;
  step: number;
  selectedValue?: number;
  /** When the finger is lifted. */
  onSelect: (value: number) => void;
}

export function FontSizeSlider({
  minValue,
  maxValue,
  step,
  selectedValue = minValue,
  onSelect,
}: FontSizeSliderProps) {
  const [value, setValue] = useState(selectedValue);
  // Kept apart from value, which runs ahead during a drag. From 12, a drag to 14 leaves seenValue
  // and selectedValue both at 12, so nothing is reset; comparing value with the prop would undo
  // each step.
  const [seenValue, setSeenValue] = useState(selectedValue);
  if (seenValue !== selectedValue) {
    // Must be updated along with value, or this branch would run on every pass without end.
    setSeenValue(selectedValue);
    setValue(selectedValue);
  }

  return (
    <View style={styles.row}>
      <ThemeText small>{tr('font_size')}</ThemeText>
      <Slider
        style={styles.slider}
        testID="editor.font_size"
        accessibilityLabel={tr('font_size')}
        minimumValue={minValue}
        maximumValue={maxValue}
        step={step}
        value={selectedValue}
        minimumTrackTintColor={colors.primary}
        maximumTrackTintColor={colors.semiTransparentGrey}
        thumbTintColor={colors.primary}
        onValueChange={setValue}
        onSlidingComplete={onSelect}
      />
      <ThemeText small bold style={styles.value}>
        {formatNumber(value)}
      </ThemeText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
  },
  slider: { flex: 1, height: 40 },
  value: { minWidth: 25, textAlign: 'right' },
});
