import { ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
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
    {colors.map((color) => (
      <TextColorSwatch
        key={color}
        color={color}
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
