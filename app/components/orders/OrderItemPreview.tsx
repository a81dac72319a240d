/*
 * Shows the server's picture of an ordered product at a given width, with the height worked out
 * from the ratio: a width of 95 at a ratio of 0.5 is 190 high. Bound books get a thin line near
 * the left edge as their spine. The whole is hidden from screen readers, so the list has to name
 * the product itself.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { namesOf } from '../../common/namesOf';
import type { ShadowBoxMode } from '../../common/ShadowBox';
import { isLayflatTypeId, isPhotobookTypeId } from '../../products/productTypePredicates';
import { ServerThumbnail } from '../basket/ServerThumbnail';

/** In lists of what was ordered. */
export const PREVIEW_WIDTH = 95;

interface OrderItemPreviewProps {
  url: string | undefined;
  productTypeId: number;
  width: number;
  /** Width by height. */
  aspectRatio: number;
  /** The picture is on its way to another one. */
  syncing?: boolean;
  trimId?: number | string | null;
  /** The list in which it stands. */
  mode?: ShadowBoxMode;
  onImageLoaded?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export function OrderItemPreview({
  url,
  productTypeId,
  width,
  aspectRatio,
  syncing = false,
  trimId,
  mode = 'libraryPreview',
  onImageLoaded,
  style,
  testID,
}: OrderItemPreviewProps) {
  // Not even an empty box remains, so nothing keeps the width free meanwhile.
  if (syncing) return null;
  // Layflat books are left out here, so they are drawn without the spine.
  const isBound = isPhotobookTypeId(productTypeId) && !isLayflatTypeId(productTypeId);
  return (
    <View style={[{ width }, styles.box, style]} {...namesOf(testID)} aria-hidden>
      <ServerThumbnail
        uri={url}
        width={width}
        height={width / aspectRatio}
        trimId={trimId}
        mode={mode}
        onLoadEnd={onImageLoaded}
      >
        {isBound ? <View style={styles.spine} /> : null}
      </ServerThumbnail>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center' },
  spine: {
    position: 'absolute',
    left: 10,
    top: 0,
    bottom: 0,
    width: StyleSheet.hairlineWidth,
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
  },
});
