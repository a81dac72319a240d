/*
 * Shows the clip-arts of one category in a grid and loads more of them when the grid asks. It
 * serves two routes, which both give it a `clipArtCategoryId`; title and clip-arts are selected
 * from the store by that id, so loaded items arrive through the store and not as a result.
 */
import { Image, StyleSheet } from 'react-native';
import { ICONS } from '../../common/images/ICONS';
import { ClipArtsGrid } from '../../components/clipArts/ClipArtsGrid';
import { ClipArtsScreen } from '../../components/clipArts/ClipArtsScreen';
import { useScreenFrame } from '../../components/useScreenFrame';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { loadClipArtCategory } from '../../services/design/loadClipArtCategory';
import { categoryTitleSelector, clipArtsSelector } from '../../state/clipArts';
import { useSelector, useStore } from '../../state/hooks';

export default function ClipArtsDesigns({
  navigation,
  route,
}: ScreenProps<'ClipArtsDesigns' | 'ClipArtsDesignsModal'>) {
  const { clipArtCategoryId } = route.params;
  // `getState` lets `loadMoreItems` read the design's `categoryId` at the moment of loading,
  // without a new render whenever the design changes.
  const { dispatch, getState } = useStore();
  const clipArts = useSelector(clipArtsSelector(clipArtCategoryId));
  useScreenFrame({
    title: useSelector(categoryTitleSelector(clipArtCategoryId)),
    right: <Image source={ICONS.shutterstockLogo} style={styles.logo} />,
    tabBar: 'hidden',
  });
  return (
    <ClipArtsScreen onClose={() => navigation.goBack()}>
      <ClipArtsGrid
        clipArts={clipArts}
        loadMoreItems={() =>
          dispatch(loadClipArtCategory(clipArtCategoryId, getState().designStructure.categoryId))
        }
      />
    </ClipArtsScreen>
  );
}

const styles = StyleSheet.create({ logo: { width: 40, height: 40, marginRight: 8 } });
