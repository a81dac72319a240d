/*
 * Renders up to two carousels below a design: suggestions fetched for the opened design, and the
 * recently viewed designs kept in the store. The page supplies the ids and currency for the
 * request, and its prices act as the gate that lets the request start. Each row appears on its own
 * terms, so either can be missing without affecting the other.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { StudioDesignsCarousel } from '../../../components/catalogue/StudioDesignsCarousel';
import type { DesignPage } from '../../../components/designPage/useDesignPage';
import { tr } from '../../../localisation/tr';
import { useSelector } from '../../../state/hooks';
import { recentStudioProductsSelector } from '../../../state/studioSelectionRecents';
import { useSuggestedDesigns } from '../useSuggestedDesigns';

/** What the shop suggests, and what the customer looked at before. */
export function OtherDesigns({
  page: { categoryId, currency, openedId, prices },
}: {
  page: DesignPage;
}) {
  const navigation = useNavigation();
  const recents = useSelector(recentStudioProductsSelector);
  // Until prices is truthy the hook gets false and asks for nothing.
  const suggested = useSuggestedDesigns(!!prices, categoryId, openedId, currency);

  // The listing gets the recents of this render as a parameter.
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
