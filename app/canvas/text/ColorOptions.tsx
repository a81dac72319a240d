import { ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { nameOfColour } from '../../localisation/nameOfColour';
import { TextColorSwatch } from './TextColorSwatch';

export interface ColorOptionsProps {
  colors: readonly string[];
  selectedValue?: string;
  onSelect: (color: string) => void;
  /** Of every swatch. */
  optionStyle?: StyleProp<ViewStyle>;
  /** Of the row. */
  containerStyle?: StyleProp<ViewStyle>;
}

/** Those that anyone would call the same have a number. */
function nameAmong(colors: readonly string[], index: number) {
  const names = colors.map(nameOfColour);
  const name = names[index]!;
  const isOnlyOne = names.indexOf(name) === names.lastIndexOf(name);
  const number = names.slice(0, index + 1).filter((each) => each === name).length;
  return isOnlyOne ? name : `${name} ${number}`;
}

export const ColorOptions = ({
  colors,
  selectedValue = '',
  onSelect,
  optionStyle,
  containerStyle,
}: ColorOptionsProps) => (
  <ScrollView
    horizontal
    bounces={false}
    showsHorizontalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    contentContainerStyle={[styles.row, containerStyle]}
  >
    {colors.map((color, index) => (
      <TextColorSwatch
        key={color}
        color={color}
        accessibilityLabel={nameAmong(colors, index)}
        isSelected={color === selectedValue}
        onSelect={onSelect}
        optionStyle={optionStyle}
      />
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', gap: 4, paddingHorizontal: 10 },
});
