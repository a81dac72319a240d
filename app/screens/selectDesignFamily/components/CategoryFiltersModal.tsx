/*
 * Presents the sort orders and filter groups of a category in a full-page modal. It holds no
 * state: the selection comes in through props, each tap goes straight out through a callback, and
 * the next render shows the outcome. Options are drawn by kind through one shared group renderer,
 * which also decides what is greyed out, from the enabled tags, the group's own selection and the
 * rule on combining foil with trim. While the filters load, the header loses its title and reset
 * button, and a spinner takes the place of both the options and the children.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { NavBarButton } from '../../../common/header/NavBarButton';
import { LoadingScreen } from '../../../common/loading/LoadingScreen';
import { Modal } from '../../../common/modals/Modal';
import { CloseButton } from '../../../common/theme/CloseButton';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { useInsets } from '../../../common/useInsets';
import { ChoiceControl } from '../../../components/catalogue/ChoiceControl';
import { ColorSwatch } from '../../../components/catalogue/ColorSwatch';
import { FilterItem } from '../../../components/catalogue/FilterItem';
import { FoilSwatch } from '../../../components/catalogue/FoilSwatch';
import { filterStyles } from '../../../components/catalogue/filterStyles';
import { SHOP_SCHEME } from '../../../localisation/shopHosts';
import { tr } from '../../../localisation/tr';
import {
  SORT_BY_RECENCY,
  SORT_BY_RELEVANCE,
  SORT_BY_SELLING,
} from '../../../products/CategorySortBy';
import { isWallCalendar } from '../../../products/categoryIds';
import { SpotFinishEnum, TrimIdEnum } from '../../../products/finishes';
import { getFullUrl } from '../../../services/api/getFullUrl';
import type { Category } from '../../../services/catalogue/categories';
import type { FilterEntry, FilterKind, Filters } from '../../../services/catalogue/filters';
import type { TextKey } from '../../../translations/en-XX';

interface CategoryFiltersModalProps {
  categoryId: number;
  isShown: boolean;
  /**
   * Also called when the system asks to close the modal, such as by Android's back button, even if
   * showClose is false.
   */
  onClose: () => void;
  filters: Filters;
  isLoadingFilters: boolean;
  filterByTag: (tag: number) => void;
  subcategories: Category[];
  filterBySubcategory: (categoryId: number) => void;
  resetFilters: () => void;
  selectedTags: number[];
  selectedSubcategoriesIds: number[];
  /** Tags of the designs that are shown. */
  enabledTags: number[];
  sortBy: number;
  setSortBy: (value: number) => void;
  showClose: boolean;
  /** A card can have both a foil and a trim. */
  isTrimWithSpotEnabled: boolean;
  /**
   * Stands below the scrolling options, so it remains in view while they move.
   */
  children?: ReactNode;
}

/**
 * The rows appear in this order, and each text key doubles as the test id of its row.
 */
const ORDERS: [TextKey, number][] = [
  ['filters.sort.relevance', SORT_BY_RELEVANCE],
  ['filters.sort.selling', SORT_BY_SELLING],
  ['filters.sort.recency', SORT_BY_RECENCY],
];

const Section = ({ title, children }: { title: TextKey; children: ReactNode }) => (
  <>
    <ThemeText bold role="heading" aria-level={2} style={filterStyles.sectionTitle}>
      {tr(title)}
    </ThemeText>
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={filterStyles.options}
    >
      {children}
    </ScrollView>
  </>
);

interface FilterOptionProps {
  option: FilterEntry;
  kind: FilterKind;
  selected: boolean;
  disabled: boolean;
  onPress: () => void;
}

/** A foil or a colour is seen, the others have a name, and some a picture. */
function FilterOption({ option, kind, selected, disabled, onPress }: FilterOptionProps) {
  // Defaults apply from left to right, so filterValue can fall back to the value just before it.
  // They replace undefined only, not null.
  const { tag, tagTr, color, value = '', filterValue = value, icon } = option;
  // The label for screen readers matters most for swatches, which show no text.
  const control = { onPress, testID: `filters.${kind}.${tag}`, accessibilityLabel: tagTr };
  const look = { color, selected, disabled };
  if (kind === 'foil') return <FoilSwatch {...control} {...look} spotFinishId={filterValue} />;
  if (kind === 'color') {
    return <ColorSwatch {...control} {...look} containerStyle={styles.color} />;
  }
  // A style is passed as text alone. Other kinds pass a title and, only if the option has an icon,
  // a picture with its full address.
  const content =
    kind === 'style'
      ? { text: tagTr }
      : { title: tagTr, image: icon && getFullUrl(icon, SHOP_SCHEME, true) };
  return <FilterItem {...control} {...content} isSelected={selected} isDisabled={disabled} />;
}

interface FiltersHeaderProps {
  onClose?: () => void;
  /** None until there are filters. */
  onReset?: () => void;
  /**
   * Only colours the reset label; the button can be pressed either way.
   */
  canReset: boolean;
}

/**
 * The left side is kept even without a close button, so the title does not shift when the button
 * comes or goes.
 */
const FiltersHeader = ({ onClose, onReset, canReset }: FiltersHeaderProps) => (
  <View style={filterStyles.headerRow}>
    <View style={[filterStyles.headerSide, styles.left]}>
      {onClose ? <CloseButton onPress={onClose} /> : null}
    </View>
    {onReset ? (
      <>
        <ThemeText
          base
          bold
          role="heading"
          aria-level={1}
          beside={220}
          style={filterStyles.headerTitle}
        >
          {tr('filters.title')}
        </ThemeText>
        <View style={[filterStyles.headerSide, styles.right]}>
          <NavBarButton onPress={onReset} testID="filters.reset" style={styles.reset}>
            <ThemeText
              bold
              beside={220}
              numberOfLines={1}
              color={canReset ? colors.fontSecondaryLight1 : undefined}
            >
              {tr('filters.reset')}
            </ThemeText>
          </NavBarButton>
        </View>
      </>
    ) : null}
  </View>
);

export function CategoryFiltersModal({
  categoryId,
  isShown,
  onClose,
  filters,
  isLoadingFilters,
  filterByTag,
  subcategories,
  filterBySubcategory,
  resetFilters,
  selectedTags,
  selectedSubcategoriesIds,
  enabledTags,
  sortBy,
  setSortBy,
  showClose,
  isTrimWithSpotEnabled,
  children,
}: CategoryFiltersModalProps) {
  const insets = useInsets();

  const isSelected = ({ tag }: FilterEntry) => selectedTags.includes(tag);
  // The option that stands for no finish does not count as a choice. Option values are compared as
  // text, hence String(none). A kind that the filters lack gives false.
  const isFinishChosen = (kind: 'foil' | 'trim', none: number) =>
    !!filters[kind]?.some((option) => isSelected(option) && option.value !== String(none));

  // Take tags 11 and 12 with only 12 enabled. With nothing chosen in the group, 11 is greyed out;
  // once 12 is chosen, both are open, so the customer can still move to 11. isForcedOff overrides
  // this and disables the whole group, chosen options included.
  const renderGroup = (kind: FilterKind, title: TextKey, isForcedOff = false) => {
    const group = filters[kind] ?? [];
    // A single option offers nothing to choose between, so the group is left out along with its
    // heading.
    if (group.length < 2) return null;
    return (
      <Section title={title}>
        {group.map((option) => (
          <FilterOption
            key={option.tag}
            option={option}
            kind={kind}
            selected={isSelected(option)}
            // Options of one group are alternatives: with one of them chosen, the others stay open.
            disabled={isForcedOff || !(enabledTags.includes(option.tag) || group.some(isSelected))}
            onPress={() => filterByTag(option.tag)}
          />
        ))}
      </Section>
    );
  };

  // Unless the two finishes may be combined, a chosen trim disables the foils and a chosen foil
  // disables the trims, each looking at the other group. Wall calendars differ twice: their
  // subcategories appear as styles if there are at least two, and the group for the number of
  // photos is dropped.
  return (
    <Modal visible={isShown} animationType="slide" onRequestClose={onClose}>
      <View style={[styles.page, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
        <FiltersHeader
          onClose={showClose ? onClose : undefined}
          onReset={isLoadingFilters ? undefined : resetFilters}
          canReset={selectedTags.length > 0}
        />
        {isLoadingFilters ? (
          <LoadingScreen />
        ) : (
          <>
            <ScrollView bounces={false} style={styles.body}>
              <ThemeText bold role="heading" aria-level={2} style={filterStyles.sectionTitle}>
                {tr('filters.sort')}
              </ThemeText>
              <View role="radiogroup" style={styles.orders}>
                {ORDERS.map(([label, value]) => (
                  <ChoiceControl
                    key={value}
                    label={tr(label)}
                    isChecked={sortBy === value}
                    onPress={() => setSortBy(value)}
                    style={styles.order}
                    testID={label}
                  />
                ))}
              </View>
              {renderGroup('style', 'filters.styles')}
              {subcategories.length > 1 && isWallCalendar(categoryId) ? (
                <Section title="filters.styles">
                  {subcategories.map(({ categoryId: id, translatedName }) => (
                    <FilterItem
                      key={id}
                      text={String(translatedName)}
                      isSelected={selectedSubcategoriesIds.includes(id)}
                      onPress={() => filterBySubcategory(id)}
                      testID={`filters.subcategory.${id}`}
                    />
                  ))}
                </Section>
              ) : null}
              {renderGroup('color', 'filters.colour')}
              {renderGroup(
                'foil',
                'filters.foil',
                !isTrimWithSpotEnabled && isFinishChosen('trim', TrimIdEnum.UNDEFINED),
              )}
              {renderGroup('size', 'filters.size')}
              {renderGroup(
                'trim',
                'filters.trim',
                !isTrimWithSpotEnabled && isFinishChosen('foil', SpotFinishEnum.UNDEFINED),
              )}
              {renderGroup('orient', 'filters.orientation')}
              {renderGroup('folded', 'filters.format')}
              {isWallCalendar(categoryId) ? null : renderGroup('nfotos', 'filters.photos_number')}
              <View style={styles.end} />
            </ScrollView>
            {children}
          </>
        )}
      </View>
    </Modal>
  );
}

/**
 * The `end` spacer lets the last group scroll up clear of the children below. The two header sides
 * override the shared horizontal padding with 0.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  left: { alignItems: 'flex-start', paddingHorizontal: 0 },
  right: { alignItems: 'flex-end', paddingHorizontal: 0 },
  // A long word may reach out to the left.
  reset: { maxWidth: 200, paddingHorizontal: 16 },
  body: { flex: 1 },
  color: { marginLeft: 0 },
  orders: { paddingHorizontal: 16, paddingBottom: 8 },
  order: { minHeight: 44 },
  end: { height: 100 },
});
