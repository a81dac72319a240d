/*
 * Draws the row with a button that names the current sort order and, beside it, the button for the
 * filters. It keeps no state: the order comes in as a prop, and a tap is only handed on through
 * `onReverse`, so the owner has to turn its list round.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { MaterialCommunityIcon } from '../../../common/icons/MaterialCommunityIcon';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { ABSTRACT_SORT_OPTIONS } from '../../../components/catalogue/ABSTRACT_SORT_OPTIONS';
import { AbstractFiltersButton } from '../../../components/catalogue/AbstractFiltersButton';
import { tr } from '../../../localisation/tr';
import type { CategorySortBy } from '../../../products/CategorySortBy';

interface ListControlsProps {
  sortBy: CategorySortBy;
  onReverse: () => void;
}

/** The order, which a tap turns round, and the filters. */
export function ListControls({ sortBy, onReverse }: ListControlsProps) {
  // `find` gives undefined for an order that isn't among the options. The visible text is then
  // empty, and the label keeps only its `filters.sort` part.
  const option = ABSTRACT_SORT_OPTIONS.find(({ value }) => value === sortBy);
  return (
    <View style={styles.row}>
      <Pressable
        role="button"
        accessibilityLabel={`${tr('filters.sort')} ${option ? tr(option.title) : ''}`}
        testID="select_studio_abstract_design_family.reverse"
        onPress={onReverse}
        style={styles.order}
      >
        <MaterialCommunityIcon name="arrow-up-down" size={15} color={colors.fontPrimaryLight2} />
        <ThemeText small>{option ? tr(option.title) : ''}</ThemeText>
      </Pressable>
      <AbstractFiltersButton isInRow />
    </View>
  );
}

/**
 * The 44 points keep the button easy to hit, although its icon and text are much smaller.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  order: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44, padding: 12 },
});
