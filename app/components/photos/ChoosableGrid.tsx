/*
 * Lays photos out in rows of equal cells and marks the chosen ones. The parent owns the list of
 * chosen photos; togglePhotoInList computes its next value after a press. Marks and toggling both
 * rest on isPhotoInList, so they agree on what counts as the same photo.
 */
import { StyleSheet, useWindowDimensions } from 'react-native';
import { VirtualRows } from '../../common/lists/VirtualRows';
import { isPhotoInList, withoutPhotos } from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { STORAGE_TYPE_PLACEHOLDER } from '../../design/structure/record/storageTypes';
import { PhotoCell } from './PhotoCell';

interface ChoosableGridProps {
  photos: readonly SourcePhoto[];
  columns: number;
  chosen: readonly SourcePhoto[];
  /** Must not depend on what is chosen: the cells keep the first one. */
  onPress: (photo: SourcePhoto) => void;
}

/**
 * Padding on each side of a cell, so neighbours stand 1 apart.
 */
const SPACING = 0.5;

/** The list without the photo, or with it at its end. */
export const togglePhotoInList = (photos: SourcePhoto[], photo: SourcePhoto) =>
  isPhotoInList(photo, photos) ? withoutPhotos(photos, [photo]) : [...photos, photo];

export function ChoosableGrid({ photos, columns, chosen, onPress }: ChoosableGridProps) {
  const { width } = useWindowDimensions();
  // The gaps between columns are taken off first: a width of 375 with 4 columns gives (375 - 3) /
  // 4 = 93, in rows 94 high.
  const size = (width - (columns - 1)) / columns;
  // Ten photos in 4 columns make rows that start at 0, 4 and 8, the last with two cells. A
  // placeholder draws nothing but still counts in the index.
  const rows = Array.from({ length: Math.ceil(photos.length / columns) }, (_, row) => ({
    key: String(row),
    height: size + 2 * SPACING,
    first: row * columns,
  }));
  return (
    <VirtualRows
      rows={rows}
      bounces={false}
      style={styles.list}
      renderRow={({ first }) =>
        photos
          .slice(first, first + columns)
          .map((photo, column) =>
            photo.storageType === STORAGE_TYPE_PLACEHOLDER ? null : (
              <PhotoCell
                key={photo.image?.uri}
                imageNode={photo}
                index={first + column}
                size={size}
                padding={SPACING}
                showCheckmark
                selected={isPhotoInList(photo, chosen)}
                onPress={onPress}
              />
            ),
          )
      }
    />
  );
}

/**
 * Pulls the first column's outer padding over the screen's edge.
 */
const styles = StyleSheet.create({ list: { flex: 1, marginLeft: -SPACING } });
