/*
 * Draws one filter of the shop as a row of colour swatches or a column of checkboxes. What is
 * selected comes in with the options and a press only reports the option, so the owner must pass a
 * changed group back before the mark moves.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { ChoiceControl } from '../../../components/catalogue/ChoiceControl';
import { ColorSwatch } from '../../../components/catalogue/ColorSwatch';
import {
  type AbstractFilterGroup,
  type AbstractFilterOption,
  OptionTemplate,
} from '../../../products/AbstractDesign';
import { FilterSection } from './FilterSection';

interface FilterGroupProps {
  /**
   * Its options are drawn in the order given. Their values serve as keys and so have to differ
   * within the group.
   */
  group: AbstractFilterGroup;
  /** Its template may ask for swatches. */
  canBeColors: boolean;
  /**
   * Called for choosing and for clearing alike; the option still carries its state from before the
   * press.
   */
  onToggle: (option: AbstractFilterOption) => void;
}

/** One of the shop's filters; any number of its options may be chosen. */
export function FilterGroup({ group, canBeColors, onToggle }: FilterGroupProps) {
  // The type name only goes into test ids, such as abstract_filters.style.cats, while the other
  // name is the visible heading.
  const { typeName, name, optionTemplate, options } = group;
  const testID = ({ value }: AbstractFilterOption) => `abstract_filters.${typeName}.${value}`;
  // Swatches need both the permission of the caller and the colour template; if either is lacking,
  // the same options become checkboxes.
  return (
    <FilterSection title={name}>
      {canBeColors && optionTemplate === OptionTemplate.COLOR_OPTION ? (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.colors}>
          {options.map((option) => (
            <ColorSwatch
              key={option.value}
              color={option.hexColor}
              text={option.name}
              isTitleHidden
              isOneOfMany
              selected={option.isSelected}
              onPress={() => onToggle(option)}
              testID={testID(option)}
            />
          ))}
        </ScrollView>
      ) : (
        options.map((option) => (
          <ChoiceControl
            key={option.value}
            type="checkbox"
            label={option.name}
            isChecked={option.isSelected}
            onPress={() => onToggle(option)}
            style={styles.row}
            testID={testID(option)}
          />
        ))
      )}
    </FilterSection>
  );
}

/**
 * The section has a margin of 20, so taking back 10 starts the strip 10 from the edge.
 */
const styles = StyleSheet.create({
  row: { minHeight: 44 },
  // The first swatch has its own margin on the left.
  colors: { marginHorizontal: -10 },
});
