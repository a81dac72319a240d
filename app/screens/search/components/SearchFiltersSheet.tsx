/*
 * A bottom sheet with groups of filters to tick, applied at once and not on closing. A tick goes
 * from Group through onTick to toggleFacet, and the resulting selection is passed to applyFilters.
 * The ticks and options come back as props, so the sheet keeps no selection of its own, just which
 * groups are unfolded.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { Button } from '../../../common/designSystem/Button';
import { colors } from '../../../common/designSystem/colors';
import { MaterialCommunityIcon } from '../../../common/icons/MaterialCommunityIcon';
import { BottomSheet } from '../../../common/modals/BottomSheet';
import { CloseButton } from '../../../common/theme/CloseButton';
import { ChoiceControl } from '../../../components/catalogue/ChoiceControl';
import { tr } from '../../../localisation/tr';
import type { FacetGroup, SelectedFacets } from '../../../services/search/SearchAnswer';
import { toggleFacet } from '../toggleFacet';

interface FiltersProps {
  /** A search with the present ticks is on its way; it is waited for. */
  showLoading: boolean;
  /** They follow the ticks: what is left, and how much of it. */
  filterOptions?: readonly FacetGroup[];
  selectedFilters: readonly SelectedFacets[];
  onClose: () => void;
  /** At each tick. */
  applyFilters: (selected: SelectedFacets[]) => void;
}

/**
 * isShown is taken out for the BottomSheet; the remaining props go on to Filters unchanged. Taps
 * beside the sheet are ignored, leaving the close button and the buttons below as ways out within
 * it.
 */
export const SearchFiltersSheet = ({
  isShown,
  ...filters
}: FiltersProps & { isShown: boolean }) => (
  <BottomSheet
    isVisible={isShown}
    onClose={filters.onClose}
    isTapBesideIgnored
    dimming={0.6}
    title={tr('search.filter.title')}
    right={<CloseButton onPress={filters.onClose} />}
    style={styles.sheet}
  >
    <Filters {...filters} />
  </BottomSheet>
);

/**
 * filterOptions defaults to an empty list, since there may be no answer yet to take them from.
 */
function Filters({
  showLoading,
  filterOptions = [],
  selectedFilters,
  onClose,
  applyFilters,
}: FiltersProps) {
  // Groups present at mounting start unfolded. The initializer runs once, so a group that first
  // turns up in a later answer starts folded.
  const [expanded, setExpanded] = useState(() => filterOptions.map(({ id }) => id));
  // Removes the id if it is there and adds it if not; the updater form works from the latest
  // state.
  const fold = (id: string) =>
    setExpanded((before) =>
      before.includes(id) ? before.filter((each) => each !== id) : [...before, id],
    );
  // Decides whether the second button clears the ticks or cancels.
  const hasTicks = selectedFilters.length > 0;

  // Groups without a name are not drawn. The first button merely closes the sheet, since the ticks
  // are already applied; it shows the loading state while a search runs. The second applies an
  // empty selection and leaves the sheet open when there are ticks, and otherwise closes it.
  return (
    <>
      <ScrollView style={styles.groups}>
        {filterOptions
          .filter(({ name }) => name)
          .map((group) => (
            <Group
              key={group.id}
              group={group}
              isExpanded={expanded.includes(group.id)}
              ticked={selectedFilters.find(({ id }) => id === group.id)?.values ?? []}
              onFold={() => fold(group.id)}
              onTick={(value) => {
                // Ticks made while a search is on its way are dropped, because the next selection
                // is built from selectedFilters and the counts are about to change.
                if (!showLoading) applyFilters(toggleFacet(selectedFilters, group.id, value));
              }}
            />
          ))}
      </ScrollView>
      <View style={styles.buttons}>
        <Button
          type="primary"
          size="large"
          title={tr('search.filters.cta')}
          isLoading={showLoading}
          onPress={onClose}
        />
        <Button
          type="secondary"
          size="large"
          title={tr(hasTicks ? 'search.filters.clear_filters' : 'common.cancel')}
          onPress={hasTicks ? () => applyFilters([]) : onClose}
        />
      </View>
    </>
  );
}

interface GroupProps {
  group: FacetGroup;
  isExpanded: boolean;
  ticked: readonly string[];
  onFold: () => void;
  onTick: (value: string) => void;
}

/**
 * Ticks are matched by the facet's value, while the name and count are for display. The values
 * also serve as keys, so they must differ within a group. Folding hides the facets but leaves
 * their ticks in place, as these live with the caller.
 */
const Group = ({ group, isExpanded, ticked, onFold, onTick }: GroupProps) => (
  <View style={styles.group}>
    <Pressable role="button" aria-expanded={isExpanded} onPress={onFold} style={styles.header}>
      <BMText fontStyle="bodyLarge" fontWeight="bold" style={styles.name}>
        {group.name}
      </BMText>
      <MaterialCommunityIcon
        name={isExpanded ? 'chevron-down' : 'chevron-up'}
        size={24}
        color={colors.neutral90}
      />
    </Pressable>
    {isExpanded
      ? group.facets.map(({ name, value, count }) => (
          <ChoiceControl
            key={value}
            type="checkbox"
            isChecked={ticked.includes(value)}
            accessibilityLabel={`${name} (${count})`}
            label={
              <BMText fontStyle="bodyMedium" fontWeight="regular" style={styles.name}>
                {name}{' '}
                <BMText fontStyle="bodySmall" color={colors.neutral70}>{`(${count})`}</BMText>
              </BMText>
            }
            onPress={() => onTick(value)}
            style={styles.facet}
          />
        ))
      : null}
  </View>
);

/**
 * The groups take the space left in a sheet of fixed height, so they scroll while the buttons stay
 * at the bottom.
 */
const styles = StyleSheet.create({
  sheet: { height: '82%' },
  groups: { flex: 1, paddingHorizontal: 20 },
  group: { paddingBottom: 8, borderBottomWidth: 1, borderColor: colors.neutral20 },
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 52 },
  name: { flex: 1 },
  facet: { minHeight: 44 },
  buttons: { gap: 8, paddingHorizontal: 20, paddingTop: 12 },
});
