/*
 * Shows photos in rows of square cells inside a virtual list, which can also load more at its end
 * and be pulled to refresh. The photos are cut into rows once per change of list or layout, and
 * memoised cells draw them. Presses reach the parent through a shared holder of the latest
 * callbacks, so new callbacks alone redraw no cell. The grid reports its number of photos, and
 * goes back to the top when another album is shown.
 */
import {
  memo,
  type ReactElement,
  type Ref,
  useCallback,
  useEffect,
  useImperativeHandle,
  useMemo,
  useRef,
} from 'react';
import { PixelRatio, StyleSheet, useWindowDimensions, View } from 'react-native';
import { PullToRefresh } from '../../common/lists/PullToRefresh';
import { VirtualRows, type VirtualRowsHandle } from '../../common/lists/VirtualRows';
import { commonStyles } from '../../common/theme/commonStyles';
import { ThemeText } from '../../common/theme/ThemeText';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { STORAGE_TYPE_PLACEHOLDER } from '../../design/structure/record/storageTypes';
import { useLatest } from '../../helpers/useLatest';
import { tr } from '../../localisation/tr';
import type { PhotoAlbum } from '../../state/PhotoAlbum';
import { PhotoSourceAlbumType } from '../../state/PhotoAlbum';
import { getPhotoLabel } from './getPhotoLabel';
import { getThumbnailUri } from './getThumbnailUri';
import { PhotoGridItem } from './PhotoGridItem';

/**
 * The marks travel on the record itself, so selecting a photo means passing a new record for it.
 */
export interface GridPhoto extends SourcePhoto {
  selected?: boolean;
  hasLowResolution?: boolean;
}

type OnItem = (photo: GridPhoto, index: number) => void;

interface Callbacks {
  onItemPressIn?: OnItem;
  onItemPress?: OnItem;
  onItemLongPress?: OnItem;
}

export interface PhotoGridHandle {
  /** Brings a photo's row into the middle of the view. */
  scrollToIndex(index: number): void;
}

export interface PhotoGridProps extends Callbacks {
  ref?: Ref<PhotoGridHandle>;
  /** Unchanged photos must stay the same records: only those drawn anew are new. */
  photos: readonly GridPhoto[];
  itemsPerRow?: number;
  /**
   * Applied on each side of a cell, so the gap between two photos is twice this.
   */
  paddingBetweenItems?: number;
  /** One photo is chosen, so none has a mark. */
  single?: boolean;
  album?: PhotoAlbum | null;
  onEndReached?: () => void;
  onAssetCountUpdate?: (count: number) => void;
  onRefresh?: () => void;
  refreshing?: boolean;
  ListHeaderComponent?: ReactElement | null;
}

interface PhotoGridListItemProps {
  item: GridPhoto;
  index: number;
  size: number;
  padding: number;
  showCheckmark: boolean;
  showWarningIcon: boolean;
  /** Read when it is needed: the cells outlive the callbacks. */
  callbacks: { current: Callbacks };
}

/**
 * Such photos get an empty cell of full width, so that those after them keep their column and
 * index.
 */
const isHidden = ({ storageType, isSample }: GridPhoto) =>
  storageType === STORAGE_TYPE_PLACEHOLDER || !!isSample;

/**
 * Uses the default shallow comparison: the cell is redrawn when its record, index or a layout prop
 * changes, while `callbacks` stays the same holder.
 */
export const PhotoGridListItem = memo(
  ({ item, index, callbacks, ...rest }: PhotoGridListItemProps) => (
    <PhotoGridItem
      {...rest}
      index={index}
      uri={getThumbnailUri(item, rest.size)}
      label={getPhotoLabel(item)}
      selected={!!item.selected}
      onPressIn={() => callbacks.current.onItemPressIn?.(item, index)}
      onPress={() => callbacks.current.onItemPress?.(item, index)}
      onLongPress={() => callbacks.current.onItemLongPress?.(item, index)}
    />
  ),
);

interface GridRow {
  key: string;
  height: number;
  photos: readonly GridPhoto[];
  /**
   * Index in the whole list of the row's first photo; adding the column gives the index that the
   * callbacks receive.
   */
  first: number;
}

/** The end is asked for that many visible heights ahead: a library comes by itself, page by page. */
const FAR_AHEAD = 600;

/**
 * A gallery album may arrive as a new record of the same album, and the reader's place should then
 * be kept. For other types, any new record counts as another album.
 */
const isSameGallery = (before: PhotoAlbum | null | undefined, album: PhotoAlbum) =>
  album.type === String(PhotoSourceAlbumType.GALLERY) &&
  album.localIdentifier === before?.localIdentifier;

/** Photos as square thumbnails. However many there are, only those in view are drawn. */
export function PhotoGrid({
  ref,
  photos,
  itemsPerRow = 4,
  paddingBetweenItems: padding = 0.5,
  single = false,
  album,
  onEndReached,
  onAssetCountUpdate,
  onRefresh,
  refreshing = false,
  ListHeaderComponent,
  ...itemCallbacks
}: PhotoGridProps) {
  const list = useRef<VirtualRowsHandle>(null);
  const callbacks = useLatest<Callbacks>(itemCallbacks);
  const { width } = useWindowDimensions();
  // Rounded so that cell edges fall on whole physical pixels. A width of 390 with 4 cells and
  // padding 0.5 gives (390 - 3) / 4 = 96.75, which at a pixel ratio of 3 becomes 290 pixels, or
  // about 96.67.
  const size = PixelRatio.roundToNearestPixel(
    (width - (itemsPerRow - 1) * padding * 2) / itemsPerRow,
  );

  const rows = useMemo(() => {
    const height = size + 2 * padding;
    // Ten photos at 4 to a row give rows starting at 0, 4 and 8, the last with two. Rounding up
    // never makes an empty row, which is why `own[0]!` holds.
    return Array.from({ length: Math.ceil(photos.length / itemsPerRow) }, (_, row): GridRow => {
      const first = row * itemsPerRow;
      const own = photos.slice(first, first + itemsPerRow);
      // Keyed by the first photo, so rows already there keep their keys when more photos are added
      // at the end.
      return { key: own[0]!.image?.uri ?? String(first), height, photos: own, first };
    });
  }, [photos, itemsPerRow, size, padding]);

  const latestOnCount = useLatest(onAssetCountUpdate);
  // Runs on mounting, even with no photos, and then only when the number changes. A new callback
  // alone doesn't report again, as it is read through the ref.
  useEffect(() => latestOnCount.current?.(photos.length), [photos.length]);

  const previousAlbum = useRef(album);
  // On mounting, the ref already holds this album, so nothing scrolls. The ref is updated before
  // the test, so the next change is compared with this album even if no scrolling was needed. A
  // change to no album leaves the position alone.
  useEffect(() => {
    const before = previousAlbum.current;
    previousAlbum.current = album;
    if (album && album !== before && !isSameGallery(before, album)) list.current?.scrollToTop();
  }, [album]);

  useImperativeHandle(
    ref,
    () => ({
      // With 4 to a row, index 10 is in row 2. The handle is made anew when `itemsPerRow` changes,
      // or it would divide by the old number.
      scrollToIndex: (index) => list.current?.scrollToRow(Math.floor(index / itemsPerRow)),
    }),
    [itemsPerRow],
  );

  // Stays the same function until the layout changes. `callbacks` needs no place among the
  // dependencies, as cells read its current value only when pressed.
  const renderRow = useCallback(
    (row: GridRow) =>
      row.photos.map((photo, column) =>
        isHidden(photo) ? (
          <View key={`list${photo.image?.uri}`} style={{ width: size + 2 * padding }} />
        ) : (
          <PhotoGridListItem
            key={`list${photo.image?.uri}`}
            item={photo}
            index={row.first + column}
            size={size}
            padding={padding}
            showCheckmark={!single}
            showWarningIcon={!!photo.hasLowResolution}
            callbacks={callbacks}
          />
        ),
      ),
    [size, padding, single],
  );

  // Placed after the hooks, which must run on every render. The message stands alone, without the
  // header.
  if (photos.length === 0) {
    return (
      <View style={commonStyles.noResultsContainer}>
        <ThemeText base style={commonStyles.noResultsText}>
          {tr('refine_results.no_photos')}
        </ThemeText>
      </View>
    );
  }
  // The list bounces and takes a refresh control only if there is an `onRefresh`. The negative
  // margin hides the first column's outer padding.
  return (
    <VirtualRows
      ref={list}
      rows={rows}
      style={[styles.list, { marginLeft: -padding }]}
      testID="photoGrid"
      ListHeaderComponent={ListHeaderComponent}
      onEndReached={onEndReached}
      endReachedThreshold={FAR_AHEAD}
      bounces={!!onRefresh}
      refreshControl={onRefresh && <PullToRefresh refreshing={refreshing} onRefresh={onRefresh} />}
      renderRow={renderRow}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: '#ffffff' },
});
