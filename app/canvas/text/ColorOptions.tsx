/*
 * Lays out one swatch per colour in a row that scrolls sideways. The selection stays with the
 * caller: onSelect is passed on to the swatches, and the mark moves once another selectedValue
 * comes in.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { nameOfColour } from '../../localisation/nameOfColour';
import { TextColorSwatch } from './TextColorSwatch';

export interface ColorOptionsProps {
  colors: readonly string[];
  selectedValue?: string;
  onSelect: (color: string) => void;
}

/** Those that anyone would call the same have a number. */
function nameAmong(colors: readonly string[], index: number) {
  const names = colors.map(nameOfColour);
  const name = names[index]!;
  const isOnlyOne = names.indexOf(name) === names.lastIndexOf(name);
  // Counts equal names up to and including this one, so numbers start at 1: red, blue, red become
  // "red 1", "blue" and "red 2".
  const number = names.slice(0, index + 1).filter((each) => each === name).length;
  return isOnlyOne ? name : `${name} ${number}`;
}

/**
 * Colours double as React keys, so the list must hold each string once. Selection compares strings
 * exactly; another spelling of the same colour is not marked.
 */
export const ColorOptions = ({ colors, selectedValue = '', onSelect }: ColorOptionsProps) => (
  <ScrollView
    horizontal
    bounces={false}
    showsHorizontalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    contentContainerStyle={styles.row}
  >
    {colors.map((color, index) => (
      <TextColorSwatch
        key={color}
        color={color}
        accessibilityLabel={nameAmong(colors, index)}
        isSelected={color === selectedValue}
        onSelect={onSelect}
      />
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', gap: 4, paddingHorizontal: 10 },
});
