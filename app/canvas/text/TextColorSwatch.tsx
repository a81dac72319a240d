/*
 * Draws one round, pressable patch of colour and hands that same colour back when it is tapped. It
 * holds no state: whether it is marked depends on `isSelected` alone.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { saidAsOn } from '../../common/saidAsOn';
import { nameOfColour } from '../../localisation/nameOfColour';
import { darkenColor } from './darkenColor';
import { optionStyles } from './optionStyles';

export interface TextColorSwatchProps {
  color: string;
  isSelected?: boolean;
  onSelect?: (color: string) => void;
  testID?: string;
  accessibilityLabel?: string;
}

/**
 * The test ID and the spoken name follow from the colour unless the caller sets them, as a button
 * that opens a choice of colours would. The border is the colour darkened, which keeps an edge
 * around the patch.
 */
export const TextColorSwatch = ({
  color,
  isSelected = false,
  onSelect,
  testID = `color.${color}`,
  accessibilityLabel = nameOfColour(color),
}: TextColorSwatchProps) => (
  <Pressable
    role="button"
    {...saidAsOn(isSelected)}
    testID={testID}
    accessibilityLabel={accessibilityLabel}
    onPress={() => onSelect?.(color)}
    style={[styles.wrapper, isSelected && optionStyles.selected]}
  >
    <View
      style={[styles.swatch, { backgroundColor: color, borderColor: darkenColor(color, 0.3) }]}
    />
  </Pressable>
);

/**
 * The radii make circles: 30 for the patch, plus twice 4 of padding and twice 1 of border, is 40,
 * and half of that is 20.
 */
const styles = StyleSheet.create({
  wrapper: { padding: 4, borderWidth: 1, borderRadius: 20, borderColor: 'transparent' },
  swatch: { width: 30, height: 30, borderRadius: 15, borderWidth: 1 },
});
