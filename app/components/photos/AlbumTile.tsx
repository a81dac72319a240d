/*
 * Draws a square, pressable album cover with the title, and on request the count, in a band along
 * its lower edge. The parent sets the size and handles the press. Children come last and so lie
 * over both the cover and the band.
 */
import type { ReactNode } from 'react';
import {
  PixelRatio,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Thumbnail } from '../../common/images/Thumbnail';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { photoLibrary } from '../../platform/photoLibrary';
import type { PhotoAlbum } from '../../state/PhotoAlbum';

interface AlbumTileProps {
  album: PhotoAlbum;
  size: number;
  /**
   * Leaves out the count alone. When it is shown, a missing `assetCount` reads as 0.
   */
  isCountHidden?: boolean;
  onPress: () => void;
  testID?: string;
  style?: StyleProp<ViewStyle>;
  /** Drawn over the cover. */
  children?: ReactNode;
}

export function AlbumTile({
  album,
  size,
  isCountHidden,
  onPress,
  testID,
  style,
  children,
}: AlbumTileProps) {
  // Undefined if the album has no preview, and then the tile's grey background stands in for the
  // cover. The width asked for is in physical pixels: a size of 120 at a pixel ratio of 3 asks for
  // 360.
  const uri = album.previewAsset?.image?.uri;
  return (
    <Pressable
      role="button"
      testID={testID}
      onPress={onPress}
      style={[styles.tile, { width: size, height: size }, style]}
    >
      {uri ? (
        <Thumbnail uri={photoLibrary.withWidth(uri, size * PixelRatio.get())} size={size} />
      ) : null}
      <View style={styles.band}>
        <ThemeText bold numberOfLines={1} style={styles.title}>
          {album.title}
        </ThemeText>
        {!isCountHidden && <ThemeText style={styles.count}>{album.assetCount ?? 0}</ThemeText>}
      </View>
      {children}
    </Pressable>
  );
}

/**
 * `overflow: 'hidden'` cuts the cover and the band to the rounded corners.
 */
const styles = StyleSheet.create({
  tile: { borderRadius: 10, overflow: 'hidden', backgroundColor: colors.grayD6 },
  band: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    paddingVertical: 6,
    paddingHorizontal: 10,
    backgroundColor: colors.gray40,
  },
  title: { fontSize: 13, color: colors.white },
  count: { fontSize: 10, color: colors.white },
});
