/*
 * Lays clip-arts out in two columns and asks for more well before the end is reached, four visible
 * heights ahead. Choosing one is left to the tile, which gets `onClose` handed through.
 */
import { FlatList, StyleSheet } from 'react-native';
import type { ClipArt } from '../../services/design/requests/clipArtRequests';
import { ClipArtTile } from './ClipArtTile';

interface ClipArtsGridProps {
  clipArts: readonly ClipArt[];
  /**
   * Left out where the list is already complete.
   */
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

/**
 * Puts a single tile in the last row in the middle.
 */
const styles = StyleSheet.create({
  row: { justifyContent: 'center' },
});
