import { memo } from 'react';
import { View } from 'react-native';
import { TEXT_FORMATTING } from '../../design/formats/formatConstants';
import { OptionButton } from './OptionButton';
import { optionStyles } from './optionStyles';

const OPTIONS = [
  { value: TEXT_FORMATTING.ITALIC, icon: 'format-italic', testID: 'editor.text_italic' },
  { value: TEXT_FORMATTING.UNDERLINE, icon: 'format-underline', testID: 'editor.text_underline' },
] as const;

const NONE: readonly number[] = [];

export interface TextFormattingOptionsProps {
  /** Members of `TEXT_FORMATTING`; those that have no button here are passed on. */
  selectedValues?: readonly number[];
  onSelect: (value: TEXT_FORMATTING) => void;
}

export const TextFormattingOptions = memo(
  ({ selectedValues = NONE, onSelect }: TextFormattingOptionsProps) => (
    <View style={optionStyles.group}>
      {OPTIONS.map(({ value, icon, testID }) => (
        <OptionButton
          key={value}
          icon={icon}
          testID={testID}
          isSelected={selectedValues.includes(value)}
          onPress={() => onSelect(value)}
        />
      ))}
    </View>
  ),
);
