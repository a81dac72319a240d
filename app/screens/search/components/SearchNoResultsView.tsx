/*
 * Fills the page of a search that found nothing with other things to look at: best-seller rows,
 * recommendations and recently viewed designs. readFallback turns the answer's fallback content
 * into the rows and the category for the recommendations. Recommended and recent products have
 * different shapes, so each kind is mapped to StudioTile and drawn by the shared StudioRow. Rows
 * without tiles vanish along with their titles.
 */
import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { FlatList, ScrollView, StyleSheet, View } from 'react-native';
import { Announcement } from '../../../common/Announcement';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import { FavouriteProductTile, type TileProduct } from '../../../components/FavouriteProductTile';
import { useShopAnswer } from '../../../components/useShopAnswer';
import { tr } from '../../../localisation/tr';
import type { ScreenProps } from '../../../navigation/ScreenProps';
import { openContentLink } from '../../../services/links/openContentLink';
import type { SearchAnswer } from '../../../services/search/SearchAnswer';
import {
  getSearchRecommendedProducts,
  type RecommendedProduct,
} from '../../../services/search/searchRequests';
import { useStore } from '../../../state/hooks';
import {
  type RecentStudioProduct,
  recentStudioProductsSelector,
} from '../../../state/studioSelectionRecents';
import { type BestSellerRow, customTitleLink, readFallback } from '../readFallback';
import { CategoryTile } from './CategoryTile';

/**
 * The heading names results.query, the query held in the answer, not the keyword from the route.
 * Rows are keyed by position, which suits content that is replaced as a whole and not reordered.
 */
export function SearchNoResultsView({ results }: { results: SearchAnswer }) {
  const { rows, recommendationCategoryId } = readFallback(results.fallbackContentItems);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Announcement
        words={tr('search.no_search_result_heading', { searchKeyword: results.query })}
        style={styles.words}
      >
        <BMText fontStyle="bodyLarge" fontWeight="bold" role="heading">
          {tr('search.no_search_result_heading', { searchKeyword: results.query })}
        </BMText>
        <BMText fontStyle="bodyMedium" fontWeight="regular">
          {tr('search.no_search_result_subheading')}
        </BMText>
      </Announcement>
      {rows.map((row, index) => (
        <BestSellers key={index} {...row} />
      ))}
      <Recommendations categoryId={recommendationCategoryId} />
      <RecentlyViewed />
    </ScrollView>
  );
}

const Title = ({ children }: { children: ReactNode }) => (
  <BMText fontStyle="titleMedium" fontWeight="bold" role="heading" style={styles.title}>
    {children}
  </BMText>
);

/**
 * The check on tiles keeps a title from standing above an empty row. The link is worked out at the
 * press, from the tile by customTitleLink.
 */
const BestSellers = ({ title, tiles }: BestSellerRow) =>
  tiles.length > 0 ? (
    <View>
      <Title>{title}</Title>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.row}
      >
        {tiles.map((tile, index) => (
          <CategoryTile
            key={index}
            title={tile.title}
            image={tile.imageUrl}
            onPress={() => openContentLink(customTitleLink(tile))}
            containerStyle={styles.bestSeller}
            imageStyle={styles.bestSellerPicture}
          />
        ))}
      </ScrollView>
    </View>
  ) : null;

/**
 * Adds the design id that the design screen needs to what the tile itself draws; it may be a
 * number or an encrypted string.
 */
interface StudioTile extends TileProduct {
  designId: number | string;
}

/**
 * useNavigation stands before the early return so that the hook order stays the same when tiles
 * arrive later. push puts a new screen on the stack even if that route is already in it, so going
 * back returns here.
 */
function StudioRow({ title, tiles }: { title: string; tiles: StudioTile[] }) {
  const navigation = useNavigation<ScreenProps<'SearchResults'>['navigation']>();
  if (tiles.length === 0) return null;
  return (
    <View>
      <Title>{title}</Title>
      <FlatList
        horizontal
        data={tiles}
        keyExtractor={(_tile, index) => String(index)}
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.row}
        renderItem={({ item }) => (
          <View style={styles.product}>
            <FavouriteProductTile
              product={item}
              addToFavouritesEnabled
              onPress={({ categoryId, designId }) =>
                navigation.push('ViewStudioDesignFamily', { categoryId, designId })
              }
            />
          </View>
        )}
      />
    </View>
  );
}

/**
 * The spread comes first so that the fields below it win over any of the same name. The encrypted
 * id is preferred, with the plain one used when it is missing or empty; prices stay undefined when
 * the product has none.
 */
const toRecommendedTile = (item: RecommendedProduct): StudioTile => ({
  ...item,
  designId: item.designIdEncrypted || item.designId,
  previewUrl: item.thumbnail,
  price: item.finalPrice?.value,
  priceInitial: item.initialPrice?.value,
});

/**
 * The row is absent until an answer arrives, and also if the request fails: recommendations are an
 * extra, so no error or retry is shown for them.
 */
function Recommendations({ categoryId }: { categoryId: number }) {
  const { result } = useShopAnswer(String(categoryId), () =>
    getSearchRecommendedProducts(categoryId),
  );
  const tiles = (result?.items ?? []).map(toRecommendedTile);
  return <StudioRow title={tr('search.no_result.our_recommendations')} tiles={tiles} />;
}

/**
 * An empty largePreview counts as missing, because its length is checked, and the thumbnail is
 * used instead. The id is chosen as for recommended products, and no price is set.
 */
const toRecentTile = (design: RecentStudioProduct): StudioTile => ({
  productId: design.productId,
  productTypeId: design.productTypeId,
  categoryId: design.categoryId,
  designId: design.designIdEncrypted || design.designId,
  previewUrl: design.largePreview?.length ? design.largePreview : design.thumbnail,
  name: design.designName,
  productTier: design.designAuthorName,
});

function RecentlyViewed() {
  // Reading through the store, without a selector hook, avoids a subscription; the state
  // initializer then takes the list once, on mounting.
  const { getState } = useStore();
  // As it was when nothing was found: the row doesn't move under a finger that comes back to it.
  const [tiles] = useState(() => recentStudioProductsSelector(getState()).map(toRecentTile));
  return <StudioRow title={tr('recently_viewed')} tiles={tiles} />;
}

/**
 * Best sellers and products share the width of 166, and the best-seller picture repeats it because
 * CategoryTile sizes the tile and the picture separately.
 */
const styles = StyleSheet.create({
  page: { paddingBottom: 24, backgroundColor: colors.white },
  words: { gap: 8, padding: 16 },
  title: { paddingHorizontal: 16, paddingTop: 16, paddingBottom: 12 },
  row: { gap: 12, paddingHorizontal: 16, paddingBottom: 4 },
  bestSeller: { width: 166 },
  bestSellerPicture: { width: 166, height: 166 },
  product: { width: 166 },
});
