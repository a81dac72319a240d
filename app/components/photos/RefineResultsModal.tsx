/*
 * Slides up a sheet with the albums in two columns, the current one framed and ticked. A tap on a
 * tile hands that album to `onDone`; the backdrop, the close button and the system's request to
 * close all end in `onClose`. The sheet does not hide itself after either call: it is open for as
 * long as the parent renders it.
 */
import { FlatList, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { NavBarButton } from '../../common/header/NavBarButton';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { Modal } from '../../common/modals/Modal';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { tr } from '../../localisation/tr';
import { GP_ALL_PHOTOS_LOCAL_ID } from '../../services/photoSources/google/GP_ALL_PHOTOS_LOCAL_ID';
import type { PhotoAlbum } from '../../state/PhotoAlbum';
import { AlbumTile } from './AlbumTile';

export interface RefineResultsModalProps {
  albums: PhotoAlbum[];
  /**
   * Compared by identity, so it must be the same object as in `albums`; an equal copy gets no
   * frame.
   */
  selectedAlbum?: PhotoAlbum | null;
  onClose: () => void;
  /**
   * Also called for the album that is already selected.
   */
  onDone: (album: PhotoAlbum) => void;
}

/**
 * Tied to the 60 in the tile size, which holds for two columns with one gap between them.
 */
const COLUMNS = 2;

export function RefineResultsModal({
  albums,
  selectedAlbum,
  onClose,
  onDone,
}: RefineResultsModalProps) {
  // Follows rotation and resizing. The height limits the list to 70% of the window, after which it
  // scrolls: at 800 that is 560.
  const { width, height } = useWindowDimensions();
  // Added to the sheet's own 10, so that an inset of 34 leaves 44 below the list.
  const { bottom } = useInsets();
  // The 60 are the list's padding of 20 on both sides and the gap of 20 between the columns. A
  // width of 390 gives tiles of 165.
  const size = Math.round((width - 60) / COLUMNS);
  // The backdrop comes before the sheet and so lies beneath it: a tap on the sheet does not close
  // it. It is left out of the tab order, as the header has a close button with the same label.
  return (
    <Modal transparent animationType="slide" onRequestClose={onClose}>
      <View style={styles.page}>
        <Pressable
          accessibilityLabel={tr('common.close')}
          tabIndex={-1}
          onPress={onClose}
          style={styles.backdrop}
        />
        <View style={[styles.sheet, { paddingBottom: bottom + 10 }]}>
          <View style={styles.header}>
            <View style={styles.slot} />
            <ThemeText bold role="heading" style={styles.title}>
              {tr('refine_results.title')}
            </ThemeText>
            <NavBarButton accessibilityLabel={tr('common.close')} onPress={onClose}>
              <MaterialIcon name="close" size={24} color={colors.fontPrimaryLight2} />
            </NavBarButton>
          </View>
          {albums.length > 0 && (
            <FlatList
              data={albums}
              numColumns={COLUMNS}
              keyExtractor={({ localIdentifier }) => localIdentifier}
              style={{ maxHeight: 0.7 * height }}
              contentContainerStyle={styles.list}
              columnWrapperStyle={styles.row}
              renderItem={({ item, index }) => (
                <AlbumTile
                  album={item}
                  size={size}
                  isCountHidden={item.localIdentifier === GP_ALL_PHOTOS_LOCAL_ID}
                  onPress={() => onDone(item)}
                  testID={`album.${index}`}
                >
                  {item === selectedAlbum && (
                    <View style={styles.selected}>
                      <MaterialCommunityIcon
                        name="check-circle"
                        size={22}
                        color={colors.primary}
                        style={styles.check}
                      />
                    </View>
                  )}
                </AlbumTile>
              )}
            />
          )}
        </View>
      </View>
    </Modal>
  );
}

/**
 * `selected` covers the whole tile but lets touches through, so the chosen album can still be
 * tapped. The empty `slot` opposite the close button keeps the title away from the left edge.
 */
const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'flex-end' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: colors.gray6 },
  sheet: {
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: colors.white,
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 8,
    paddingHorizontal: 4,
  },
  slot: { width: 64 },
  title: { fontSize: 18 },
  list: { paddingHorizontal: 20, paddingBottom: 10, gap: 20 },
  row: { gap: 20 },
  selected: {
    ...StyleSheet.absoluteFill,
    borderWidth: 3,
    borderColor: colors.primary,
    borderRadius: 10,
    pointerEvents: 'none',
  },
  check: {
    position: 'absolute',
    right: 6,
    bottom: 6,
    borderRadius: 11,
    backgroundColor: colors.white,
  },
});
