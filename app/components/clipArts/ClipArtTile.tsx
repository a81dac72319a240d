/*
 * Shows one clip-art with its picture and, where known, its price. A tap adds it to the current
 * page, closes two screens and then tells the caller through `onClose`. The component is memoised,
 * so it renders again only when a prop or something it reads from its hooks changes.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { Pressable, StyleSheet, useWindowDimensions } from 'react-native';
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
  /**
   * Position in the whole list from 0; it is read out from 1, which tells tiles of the same title
   * apart.
   */
  index: number;
  /**
   * Compared by identity, so a new function on each render of the caller makes every tile render
   * again.
   */
  onClose?: () => void;
}

/** Puts its drawing on the page that is edited, and leads back there. */
export const ClipArtTile = memo(({ item, index, onClose }: ClipArtTileProps) => {
  const navigation = useNavigation();
  const dispatch = useDispatch();
  const { width } = useWindowDimensions();
  const currency = useSelector(cartCurrencySelector);
  const { price } = item;

  // Does not wait for a result of the dispatch before it leads back.
  function add() {
    dispatch(addClipArtToCurrentPage(item));
    // Takes the two topmost screens off the stack, so the tile must stand exactly two above the
    // page.
    navigation.dispatch(StackActions.pop(2));
    onClose?.();
  }

  // Two tiles with margins of 5 need 20 beside their own width, and 30 is set aside: a window of
  // 390 gives tiles of 180. Below 310 they stay at 140. Without `price.p` no price is shown.
  return (
    <Pressable
      role="button"
      accessibilityLabel={`${item.title || tr('designs')} ${index + 1}`}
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

/**
 * The minimum height keeps tiles without a price from shrinking.
 */
const styles = StyleSheet.create({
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
