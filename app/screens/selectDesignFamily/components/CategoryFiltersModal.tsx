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

export interface CategoryFiltersModalProps {
  categoryId: number;
  isShown: boolean;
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
  /** Below everything else. */
  children?: ReactNode;
}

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

/** In which order the designs stand, and which of them are shown. */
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
  const isFinishChosen = (kind: 'foil' | 'trim', none: number) =>
    !!filters[kind]?.some((option) => isSelected(option) && option.value !== String(none));

  function renderFilter(
    option: FilterEntry,
    group: FilterEntry[],
    kind: FilterKind,
    isForcedOff: boolean,
  ) {
    const { tag, tagTr, color, value = '', filterValue = value, icon } = option;
    // Options of one group are alternatives: with one of them chosen, the others stay open.
    const isDisabled = isForcedOff || !(enabledTags.includes(tag) || group.some(isSelected));
    const control = {
      onPress: () => filterByTag(tag),
      testID: `filters.${kind}.${tag}`,
      accessibilityLabel: tagTr,
    };
    if (kind === 'foil') {
      return (
        <FoilSwatch
          key={tag}
          {...control}
          spotFinishId={filterValue}
          color={color}
          selected={isSelected(option)}
          disabled={isDisabled}
        />
      );
    }
    if (kind === 'color') {
      return (
        <ColorSwatch
          key={tag}
          {...control}
          color={color}
          selected={isSelected(option)}
          disabled={isDisabled}
          containerStyle={styles.color}
        />
      );
    }
    const content =
      kind === 'style'
        ? { text: tagTr }
        : { title: tagTr, image: icon && getFullUrl(icon, SHOP_SCHEME, true) };
    return (
      <FilterItem
        key={tag}
        {...control}
        {...content}
        isSelected={isSelected(option)}
        isDisabled={isDisabled}
      />
    );
  }

  const renderGroup = (kind: FilterKind, title: TextKey, isForcedOff = false) => {
    const group = filters[kind] ?? [];
    if (group.length < 2) return null;
    return (
      <Section title={title}>
        {group.map((option) => renderFilter(option, group, kind, isForcedOff))}
      </Section>
    );
  };

  return (
    <Modal visible={isShown} animationType="slide" onRequestClose={onClose}>
      <View style={[styles.page, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
        <View style={filterStyles.headerRow}>
          <View style={[filterStyles.headerSide, styles.left]}>
            {showClose ? <CloseButton onPress={onClose} /> : null}
          </View>
          {isLoadingFilters ? null : (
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
                <NavBarButton onPress={resetFilters} testID="filters.reset" style={styles.reset}>
                  <ThemeText
                    bold
                    beside={220}
                    numberOfLines={1}
                    color={selectedTags.length > 0 ? colors.fontSecondaryLight1 : undefined}
                  >
                    {tr('filters.reset')}
                  </ThemeText>
                </NavBarButton>
              </View>
            </>
          )}
        </View>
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
