/*
 * Shows a toggle button for italic and for underline, marked when its value is in the list of the
 * selected text. A tap reports just the value; whoever passes `onSelect` works out the new list.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { TEXT_FORMATTING } from '../../design/formats/formatConstants';
import { tr } from '../../localisation/tr';
import { OptionButton } from './OptionButton';
import { optionStyles } from './optionStyles';

const OPTIONS = [
  { value: TEXT_FORMATTING.ITALIC, icon: 'format-italic', name: 'editor.text_italic' },
  { value: TEXT_FORMATTING.UNDERLINE, icon: 'format-underline', name: 'editor.text_underline' },
] as const;

/**
 * Stands in when a text has no formatting, so that no button is marked.
 */
const NONE: readonly number[] = [];

export interface TextFormattingOptionsProps {
  /** Members of `TEXT_FORMATTING`; those that have no button here are passed on. */
  selectedValues?: readonly number[];
  onSelect: (value: TEXT_FORMATTING) => void;
}

/**
 * `memo` compares both props by identity. A list changed in place would leave the old marks, and a
 * new `onSelect` on each render would draw the buttons again each time.
 */
export const TextFormattingOptions = memo(
  ({ selectedValues = NONE, onSelect }: TextFormattingOptionsProps) => (
    <View style={optionStyles.group}>
      {OPTIONS.map(({ value, icon, name }) => (
        <OptionButton
          key={value}
          icon={icon}
          testID={name}
          accessibilityLabel={tr(name)}
          isSelected={selectedValues.includes(value)}
          onPress={() => onSelect(value)}
        />
      ))}
    </View>
  ),
);
