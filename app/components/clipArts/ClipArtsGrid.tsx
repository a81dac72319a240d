import { StackActions, useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { FlatList, Pressable, StyleSheet, useWindowDimensions } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { Price } from '../../common/price/Price';
import { colors } from '../../common/theme/colors';
import { tr } from '../../localisation/tr';
import { addClipArtToCurrentPage } from '../../services/design/addClipArtToCurrentPage';
import type { ClipArt } from '../../services/design/requests/clipArtRequests';
import { useSecure } from '../../services/design/requests/useSecure';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { useDispatch, useSelector } from '../../state/hooks';

interface ClipArtTileProps {
  item: ClipArt;
  index: number;
  onClose?: () => void;
}

/** Puts its drawing on the page that is edited, and leads back there. */
const ClipArtTile = memo(({ item, index, onClose }: ClipArtTileProps) => {
  const navigation = useNavigation();
  const dispatch = useDispatch();
  const { width } = useWindowDimensions();
  const currency = useSelector(cartCurrencySelector);
  const { price } = item;

  function add() {
    dispatch(addClipArtToCurrentPage(item));
    navigation.dispatch(StackActions.pop(2));
    onClose?.();
  }

  return (
    <Pressable
      role="button"
      accessibilityLabel={`${tr('designs')} ${index + 1}`}
      testID={`clip_art_${item.clipArtId}`}
      onPress={add}
      style={({ pressed }) => [
        styles.tile,
        { width: Math.max(140, (width - 30) / 2) },
        pressed && styles.pressed,
      ]}
    >
      <PreloadableImage
        source={{ uri: useSecure(item.imageUrl) }}
        resizeMode="contain"
        style={width <= 320 ? styles.smallPicture : styles.picture}
      />
      {price?.p === undefined ? null : (
        <Price
          hidePrefix
          size="small"
          price={price.pi}
          discountPrice={price.p}
          currency={currency}
        />
      )}
    </Pressable>
  );
});

interface ClipArtsGridProps {
  clipArts: readonly ClipArt[];
  loadMoreItems?: () => void;
  /** Called when a clip-art was chosen. */
  onClose?: () => void;
}

export const ClipArtsGrid = ({ clipArts, loadMoreItems, onClose }: ClipArtsGridProps) => (
  <FlatList
    data={clipArts}
    numColumns={2}
    keyExtractor={({ clipArtId }) => String(clipArtId)}
    renderItem={({ item, index }) => <ClipArtTile item={item} index={index} onClose={onClose} />}
    initialNumToRender={8}
    windowSize={7}
    onEndReached={loadMoreItems}
    onEndReachedThreshold={4}
    keyboardDismissMode="on-drag"
    keyboardShouldPersistTaps="handled"
    columnWrapperStyle={styles.row}
    testID="clip_arts"
  />
);

const styles = StyleSheet.create({
  row: { justifyContent: 'center' },
  tile: {
    minHeight: 210,
    margin: 5,
    padding: 10,
    gap: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.greyCD,
  },
  pressed: { opacity: 0.4 },
  picture: { width: 110, height: 120 },
  smallPicture: { width: 90, height: 100 },
});
