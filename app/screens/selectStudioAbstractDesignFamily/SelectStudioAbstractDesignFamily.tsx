/*
 * Shows designs in two columns: either a collection handed over in the route params or the
 * families that `useAbstractList` supplies. Both take the shape of arrays of designs, and a cell
 * shows the first of its array. With a category banner the list scrolls inside a parallax view;
 * without one a plain bar with the title stands above it. The hook also gets the scroll events,
 * and its `loadMore` serves the retry buttons as well as a connection that returns after a failed
 * load.
 */
import { useMemo, useState } from 'react';
import { FlatList, Pressable, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { ParallaxScrollView } from '../../common/lists/ParallaxScrollView';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { ABSTRACT_SORT_OPTIONS } from '../../components/catalogue/ABSTRACT_SORT_OPTIONS';
import { AbstractFiltersButton } from '../../components/catalogue/AbstractFiltersButton';
import { AbstractListEmpty } from '../../components/catalogue/AbstractListEmpty';
import { AbstractListFooter } from '../../components/catalogue/AbstractListFooter';
import { StudioDesignCard } from '../../components/catalogue/StudioDesignCard';
import {
  StudioHeaderForeground,
  useStudioHeaderHeight,
} from '../../components/catalogue/StudioHeaderForeground';
import { StudioStickyHeader } from '../../components/catalogue/StudioStickyHeader';
import { useAbstractList } from '../../components/catalogue/useAbstractList';
import { useCategoryTitle } from '../../components/catalogue/useCategoryTitle';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import type { AbstractDesign } from '../../products/AbstractDesign';
import type { CategorySortBy } from '../../products/CategorySortBy';

interface ListControlsProps {
  sortBy: CategorySortBy;
  /**
   * Leaves `sortBy` as it is; the screen only flips its own `isReversed`.
   */
  onReverse: () => void;
}

function ListControls({ sortBy, onReverse }: ListControlsProps) {
  // A `sortBy` without an entry here gives an empty text next to the icon instead of an error.
  const option = ABSTRACT_SORT_OPTIONS.find(({ value }) => value === sortBy);
  return (
    <View style={styles.controls}>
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

const COLUMNS = 2;
/**
 * Serves as the least height of the plain bar and as the sticky header's height in the parallax
 * view, so a change reaches both layouts.
 */
const BAR_HEIGHT = 80;

/**
 * An empty family still takes up its place, so the cells after it don't move. The function stands
 * outside the component to stay the same one between renders; a new one each time would make the
 * list draw its cells again.
 */
const renderFamily = ({ item: [design], index }: { item: AbstractDesign[]; index: number }) => (
  <View style={styles.place}>
    {design ? <StudioDesignCard design={design} designIndex={index} /> : null}
  </View>
);

export default function SelectStudioAbstractDesignFamily({
  route,
}: ScreenProps<'SelectStudioAbstractDesignFamily'>) {
  const { categoryId, categoryName, desingsCollection } = route.params;
  const title = useCategoryTitle(categoryId, categoryName);
  // Called for a given collection too, because a hook can't be skipped. `list` then still supplies
  // the banner and what the footer shows.
  const { list, loadMore, onScroll } = useAbstractList(route.params);
  const [isReversed, setIsReversed] = useState(false);
  const { top } = useInsets();
  const headerHeight = useStudioHeaderHeight();
  // Chooses between the two layouts. When it becomes set after the first render, the key of the
  // `FlatList` changes with it, so the list is mounted anew and its scroll position starts over.
  const banner = list.categoryBannerUrl;

  // The screen draws its own title bar, so the navigator's header would be a second one.
  useScreenFrame({ isHeaderHidden: true, tabBar: 'hidden' });

  const families = useMemo(() => {
    // Each given design becomes a family of one, so designs 3, 1, 2 turn into [[3], [1], [2]], the
    // shape of `list.items`. An empty collection stays empty, as `??` falls back only for null or
    // undefined.
    const all = desingsCollection?.map((design) => [design]) ?? list.items;
    // `reverse` works in place, so without the copy it would turn round the array that belongs to
    // the hook.
    return isReversed ? [...all].reverse() : all;
  }, [desingsCollection, list.items, isReversed]);

  const bar = <StudioStickyHeader title={title} />;

  // `FlatList` calls this with the props it needs on its scroll view, its own scroll handler and
  // the cells among them. They have to be passed on, or the list can't tell which cells to draw.
  // The props named after the spread win over those in it.
  const underBanner = (props: ScrollViewProps) => (
    <ParallaxScrollView
      {...props}
      headerHeight={headerHeight}
      backgroundColor={colors.grayf2}
      background={
        <PreloadableImage
          source={{ uri: banner }}
          style={[styles.banner, { height: headerHeight }]}
        />
      }
      foreground={<StudioHeaderForeground isDark title={title} />}
      stickyHeader={bar}
      stickyHeaderHeight={BAR_HEIGHT}
    />
  );

  // A given collection goes without the sort and filter row. If it is empty, `AbstractListEmpty`
  // gets a count of 0, because the hook's count doesn't describe that collection.
  return (
    <OfflineBannerContainer onConnect={() => list.hasFailed && loadMore()}>
      {banner ? null : (
        <View style={[styles.plainBar, { minHeight: BAR_HEIGHT, paddingTop: top }]}>{bar}</View>
      )}
      <FlatList
        // The two ways to scroll are different elements.
        key={banner ? 'banner' : 'plain'}
        renderScrollComponent={banner ? underBanner : undefined}
        data={families}
        numColumns={COLUMNS}
        keyExtractor={([design], index) => `${index} ${design?.designId}`}
        renderItem={renderFamily}
        initialNumToRender={4}
        windowSize={5}
        onScroll={onScroll}
        testID="select_studio_abstract_design_family.designs"
        columnWrapperStyle={styles.row}
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          desingsCollection ? undefined : (
            <ListControls
              sortBy={list.sortBy}
              onReverse={() => setIsReversed((wasReversed) => !wasReversed)}
            />
          )
        }
        ListEmptyComponent={
          <AbstractListEmpty
            list={desingsCollection ? { ...list, totalFamiliesCount: 0 } : list}
            onRetry={loadMore}
          />
        }
        ListFooterComponent={<AbstractListFooter list={list} onRetry={loadMore} />}
      />
    </OfflineBannerContainer>
  );
}

/**
 * Two places of 189.5 take 379 points. On a screen 360 wide `flexShrink` brings each down to 180,
 * and on a wider one `row` keeps the pair in the middle. `flexGrow` on `list` lets the grey reach
 * the bottom when there are few designs.
 */
const styles = StyleSheet.create({
  plainBar: { justifyContent: 'center', backgroundColor: colors.white },
  // Dark enough for the white arrow while the picture is on its way.
  banner: { width: '100%', backgroundColor: colors.greyAD },
  list: { flexGrow: 1, backgroundColor: colors.grayf2 },
  row: { justifyContent: 'center' },
  place: { flexShrink: 1, width: 189.5, paddingHorizontal: 12, paddingBottom: 12 },
  controls: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  order: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44, padding: 12 },
});
