/*
 * Lets one horizontal alignment be chosen from a row of buttons. It keeps no choice of its own:
 * the host passes in the selected value, and a tap only reports the value tapped, even if that one
 * is selected already.
 */
import { View } from 'react-native';
import { tr } from '../../localisation/tr';
import { OptionButton } from './OptionButton';
import { optionStyles } from './optionStyles';

/**
 * Each value also ends the icon name, the test ID and the translation key, so a new one needs an
 * icon and a text under `editor.text_align_`.
 */
const ALIGNMENTS = ['left', 'center', 'right'] as const;

export interface TextAlignmentOptionsProps {
  selectedValue?: string;
  onSelect: (value: (typeof ALIGNMENTS)[number]) => void;
}

export const TextAlignmentOptions = ({
  selectedValue = '',
  onSelect,
}: TextAlignmentOptionsProps) => (
  <View style={optionStyles.group}>
    {ALIGNMENTS.map((alignment) => (
      <OptionButton
        key={alignment}
        icon={`format-align-${alignment}`}
        testID={`editor.text_align_${alignment}`}
        accessibilityLabel={tr(`editor.text_align_${alignment}`)}
        isSelected={alignment === selectedValue}
        onPress={() => onSelect(alignment)}
      />
    ))}
  </View>
);
