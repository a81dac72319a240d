import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { StudioDesignsCarousel } from '../../../components/catalogue/StudioDesignsCarousel';
import { tr } from '../../../localisation/tr';
import { recordRecentStudioProduct } from '../../../services/studio/recordRecentStudioProduct';
import { useDispatch, useSelector } from '../../../state/hooks';
import { recentStudioProductsSelector } from '../../../state/studioSelectionRecents';
import type { StudioPage } from '../useStudioPage';
import { priceFor, useSuggestedDesigns } from '../useSuggestedDesigns';

interface OtherDesignsProps {
  page: StudioPage;
  /** The design that the page was opened with. */
  openedId: number | string;
  designName: string;
  author?: string;
}

/** The card of this design, for the day when the customer looks for it again. */
function useRecent({ page, designName, author }: OtherDesignsProps) {
  const dispatch = useDispatch();
  const { categoryId, choices, currency, design, productId, productTypeId, row } = page;
  const { defaultPreviews } = page.page;
  useEffect(() => {
    // With another size or a frame it is the same design.
    if (choices.isTouched || !designName || !productId || !productTypeId || !row) return;
    const plain = defaultPreviews.find((uri) => !uri.includes('preview_on_wall_medium'));
    const { designId, previews, thumbnail } = design;
    dispatch(
      recordRecentStudioProduct({
        designId,
        designIdEncrypted: design.designIdEncrypted,
        categoryId,
        productId,
        productTypeId,
        designName,
        designAuthorName: author,
        thumbnail: [thumbnail].flat()[0] ?? defaultPreviews[0],
        largePreview: (previews as string[] | undefined)?.[0] ?? plain ?? defaultPreviews[0],
        initialPrice: priceFor(row.pi, currency),
        finalPrice: priceFor(row.p, currency),
      }),
    );
  }, [
    dispatch,
    author,
    categoryId,
    choices.isTouched,
    currency,
    defaultPreviews,
    design,
    designName,
    productId,
    productTypeId,
    row,
  ]);
}

/** What the shop suggests, and what the customer looked at before. */
export function OtherDesigns(props: OtherDesignsProps) {
  const { categoryId, currency, prices } = props.page;
  const navigation = useNavigation();
  const recents = useSelector(recentStudioProductsSelector);
  const suggested = useSuggestedDesigns(!!prices, categoryId, props.openedId, currency);
  useRecent(props);

  const showRecents = () =>
    navigation.navigate('SelectStudioAbstractDesignFamily', {
      categoryId: -1,
      desingsCollection: recents,
      categoryName: tr('recently_viewed_items'),
      isStudioSelection: true,
    });
  return (
    <View style={styles.rows}>
      {suggested?.length ? (
        <StudioDesignsCarousel
          title={tr('suggested_for_you')}
          viewAllText={tr('view_all')}
          designs={suggested}
        />
      ) : null}
      {recents.length > 1 && (
        <StudioDesignsCarousel
          title={tr('recently_viewed_items')}
          viewAllText={tr('view_all')}
          viewAllAction={showRecents}
          designs={recents}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ rows: { gap: 24, marginTop: 24 } });
