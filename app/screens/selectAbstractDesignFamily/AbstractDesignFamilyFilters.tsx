/*
 * Draws a section for the order and one for each filter group, and decides where a change goes.
 * Without a caller, ticks are read from the store and written to it by actions. With one, the
 * screen keeps its own copy, as the route's parameters don't change with a tap, and passes each
 * result to the callbacks. In both cases `toggle` gets the changed group from `withToggled`.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { ABSTRACT_SORT_OPTIONS } from '../../components/catalogue/ABSTRACT_SORT_OPTIONS';
import { ChoiceControl } from '../../components/catalogue/ChoiceControl';
import { ColorSwatch } from '../../components/catalogue/ColorSwatch';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import {
  type AbstractFilterGroup,
  type AbstractFilterOption,
  type AbstractFilters,
  OptionTemplate,
} from '../../products/AbstractDesign';
import { fetchAbstractCategoryDesigns } from '../../services/catalogue/fetchAbstractCategoryDesigns';
import {
  abstractCategoryListFilters,
  abstractCategoryListFiltersSortBySelector,
  abstractProductSetSortBy,
  setAttributedFilter,
  setTagFilter,
} from '../../state/abstractCategory';
import { useSelector, useStore } from '../../state/hooks';

interface FilterSectionProps {
  title: string;
  isFirst?: boolean;
  children: ReactNode;
}

const FilterSection = ({ title, isFirst = false, children }: FilterSectionProps) => (
  <View role="group" aria-label={title} style={[styles.section, !isFirst && styles.separated]}>
    <ThemeText base bold role="heading" style={styles.title}>
      {title}
    </ThemeText>
    {children}
  </View>
);

interface FilterGroupProps {
  group: AbstractFilterGroup;
  /** Its template may ask for swatches. */
  canBeColors: boolean;
  /**
   * Gets the option as it was before the tap; `toggle` makes the changed one.
   */
  onToggle: (option: AbstractFilterOption) => void;
}

/** One of the shop's filters; any number of its options may be chosen. */
function FilterGroup({ group, canBeColors, onToggle }: FilterGroupProps) {
  const { typeName, name, optionTemplate, options } = group;
  // The type is part of it because two groups may have options of the same value.
  const testID = ({ value }: AbstractFilterOption) => `abstract_filters.${typeName}.${value}`;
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
 * Attributes are drawn before tags. The names are also the keys of the filters, so `toggle` can
 * put a change back into the list that it came from.
 */
const lists = ['attributeFilters', 'tagFilters'] as const;

/**
 * Makes a new group and a new option and leaves the given ones as they are, since they may belong
 * to the store. The other options keep their ticks, which is why any number can be chosen.
 */
const withToggled = (group: AbstractFilterGroup, option: AbstractFilterOption) => ({
  ...group,
  options: group.options.map((each) =>
    each.value === option.value ? { ...each, isSelected: !each.isSelected } : each,
  ),
});

/**
 * The order and the filters of the list in front, which is loaded anew when this closes; or those of
 * a caller, who hears of each change at once.
 */
export default function AbstractDesignFamilyFilters({
  route,
}: ScreenProps<'AbstractDesignFamilyFilters'>) {
  const { filters, onFilterChanged, onSortBy, sortedBy } = route.params ?? {};
  const { dispatch, getState } = useStore();
  const { bottom } = useInsets();
  // One of the three is enough. `sortedBy` alone doesn't count: the screen then still works on the
  // list in the store.
  const isOfCaller = !!(filters || onFilterChanged || onSortBy);

  const listFilters = useSelector(abstractCategoryListFilters);
  const listSortBy = useSelector(abstractCategoryListFiltersSortBySelector);
  // Only the first render reads these, so later changes in the store don't reach the copy. A
  // caller that passes callbacks but no filters starts with those of the list.
  const [ownFilters, setOwnFilters] = useState(filters ?? listFilters);
  // The caller names an order by `valueStudioSelection`, while the choices here are compared by
  // `value`. A name that is missing or unknown leaves the store's order.
  const [ownSortBy, setOwnSortBy] = useState(
    () =>
      ABSTRACT_SORT_OPTIONS.find((option) => option.valueStudioSelection === sortedBy)?.value ??
      listSortBy,
  );
  const groups = isOfCaller ? ownFilters : listFilters;
  // Depends on `onSortBy`, not on `isOfCaller`: a caller that only cares about filters leaves the
  // order to the store.
  const sortBy = onSortBy ? ownSortBy : listSortBy;

  useScreenFrame({ title: tr('filters.title') });

  // The load stands in the cleanup, so any number of taps costs one request, sent when the screen
  // goes away. It doesn't check whether something was changed.
  useEffect(() => {
    if (isOfCaller) return;
    return () => {
      // Read at closing time, not when the effect was set up, so it sees what the store holds by
      // then.
      const { categoryId, filters: answered } = getState().abstractCategory;
      // Before the shop's first answer, only the grid knows the filters that it was opened with.
      if (categoryId && answered) dispatch(fetchAbstractCategoryDesigns(categoryId));
    };
  }, [isOfCaller, dispatch, getState]);

  function toggle(
    list: keyof AbstractFilters,
    group: AbstractFilterGroup,
    option: AbstractFilterOption,
  ) {
    const changed = withToggled(group, option);
    if (!isOfCaller) {
      dispatch((list === 'tagFilters' ? setTagFilter : setAttributedFilter)(changed));
      return;
    }
    // Starts from the latest copy and replaces only the group of the same type in this one list.
    // Where there are no filters, it stays undefined.
    setOwnFilters(
      (before) =>
        before && {
          ...before,
          [list]: before[list].map((each) => (each.typeName === group.typeName ? changed : each)),
        },
    );
    // Looked up in the changed group, as `option` still has its old tick: after a tap on an
    // unticked option, the caller gets it with `isSelected` true. It is found because
    // `withToggled` keeps every value.
    onFilterChanged?.(changed, changed.options.find(({ value }) => value === option.value)!);
  }

  return (
    <ScrollView contentContainerStyle={{ paddingBottom: Math.max(20, bottom) }}>
      <FilterSection title={tr('filters.sort')} isFirst>
        {ABSTRACT_SORT_OPTIONS.map((option) => (
          <ChoiceControl
            key={option.value}
            label={tr(option.title)}
            isChecked={option.value === sortBy}
            onPress={() => {
              // Set in either case, but read only when `onSortBy` is given.
              setOwnSortBy(option.value);
              if (onSortBy) onSortBy(option);
              else dispatch(abstractProductSetSortBy(option.value));
            }}
            style={styles.row}
            testID={`abstract_filters.sort.${option.value}`}
          />
        ))}
      </FilterSection>
      {lists.flatMap((list) =>
        groups?.[list]?.map((group) => (
          <FilterGroup
            key={`${list} ${group.typeName}`}
            group={group}
            canBeColors={list === 'tagFilters'}
            onToggle={(option) => toggle(list, group, option)}
          />
        )),
      )}
    </ScrollView>
  );
}

/**
 * With the section's margin of 20, the row of swatches starts 10 from the edge.
 */
const styles = StyleSheet.create({
  row: { minHeight: 44 },
  // The first swatch has its own margin on the left.
  colors: { marginHorizontal: -10 },
  section: { marginHorizontal: 20, paddingVertical: 16 },
  separated: { borderTopWidth: 1, borderColor: colors.greyE6 },
  title: { marginBottom: 8 },
});
