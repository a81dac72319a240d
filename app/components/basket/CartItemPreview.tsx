/*
 * Draws the small picture of a basket item, with a zoom badge in the corner unless that is hidden.
 * The design on the phone is preferred if there is a draft that may stand for the item; otherwise
 * the item's thumbnail address is used. Touches pass through and screen readers skip it, so
 * whatever surrounds it must handle presses and carry the label.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { colors } from '../../common/theme/colors';
import { BM_PLUS_PRODUCT_TYPE_ID } from '../../products/productTypeIds';
import type { CartItem } from '../../state/cart';
import type { DraftRecord } from '../../state/draft';
import { DraftFrontPage } from './DraftFrontPage';
import { getFrontPage, isDraftShown } from './getDraftPreview';
import { ServerThumbnail } from './ServerThumbnail';

/**
 * `side` affects just the shop's picture; the drawing made from a draft ignores it. `memo`
 * compares these props shallowly, so a changed item or draft has to arrive as a new object to be
 * redrawn.
 */
interface CartItemPreviewProps {
  item: CartItem;
  draft?: DraftRecord;
  width?: number;
  height?: number;
  isZoomIconHidden?: boolean;
  side?: 'mug_left' | 'mug_right';
}

/** What an item of the basket looks like: as it is on this phone, else as the shop drew it. */
export const CartItemPreview = memo(
  ({
    item,
    draft,
    width = 110,
    height = 150,
    isZoomIconHidden = false,
    side,
  }: CartItemPreviewProps) => {
    // Two things can lead to the shop's picture: no draft that is shown for this item, or a front
    // that has no page.
    const front = draft && isDraftShown(item, draft) ? getFrontPage(draft) : undefined;
    return (
      <View style={styles.box} pointerEvents="none" aria-hidden>
        {front?.page ? (
          <DraftFrontPage
            front={front}
            width={width}
            height={height}
            productTypeId={item.productTypeId}
            isBasketPreview
          />
        ) : (
          <ServerThumbnail
            uri={item.thumbnailUrl}
            width={width}
            height={height}
            trimId={item.trimId}
            side={side}
            mode={item.productTypeId === BM_PLUS_PRODUCT_TYPE_ID ? 'none' : 'draftsList'}
          />
        )}
        {isZoomIconHidden ? null : (
          <View style={styles.zoom}>
            <MaterialIcon name="zoom-in" size={18} color={colors.white} />
          </View>
        )}
      </View>
    );
  },
);

/**
 * The badge is a circle because its radius, 13, is half of its 26 by 26 box.
 */
const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center' },
  zoom: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 26,
    height: 26,
    borderRadius: 13,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.gray6,
  },
});
