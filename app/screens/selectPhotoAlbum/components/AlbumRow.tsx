/*
 * Puts the phone's albums in order and shows them as a row of tiles that scrolls sideways. The
 * ordering is a function of its own, so the caller prepares the list and the row draws it as
 * given. A press hands the album object itself back to the caller. When the row is covered, an
 * empty box of the same height takes its place, so the page doesn't jump.
 */
import { FlatList, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { AlbumTile } from '../../../components/photos/AlbumTile';
import { tr } from '../../../localisation/tr';
import type { PhotoAlbum } from '../../../state/PhotoAlbum';

/** The camera's album, where it isn't offered above anyway, then the favourites, then the others. */
export function orderAlbums(albums: PhotoAlbum[], cameraAlbum?: PhotoAlbum) {
  // Undefined when no album has this subtype; the last filter then drops it.
  const favourites = albums.find(({ subType }) => subType === 'smartAlbumFavorites');
  // Albums are compared by identity, so the camera's album must be an object from this very list:
  // a copy of it would stay among the others.
  const others = albums.filter((album) => album !== cameraAlbum && album !== favourites);
  // With A, camera, favourites and B, Android gets camera, favourites, A, B, while iOS gets
  // favourites, A, B.
  const first = Platform.OS === 'ios' ? undefined : cameraAlbum;
  return [first, favourites, ...others].filter((album) => album !== undefined);
}

interface AlbumRowProps {
  albums: PhotoAlbum[];
  onChoose: (album: PhotoAlbum) => void;
  /** While another screen covers them, the covers are not kept. */
  isShown: boolean;
}

export function AlbumRow({ albums, onChoose, isShown }: AlbumRowProps) {
  const { width } = useWindowDimensions();
  // A window 390 wide gives tiles of 159, so two fit with part of the width to spare.
  const imageSize = width / 2 - 36;
  if (albums.length === 0) return null;
  return (
    <>
      <View style={styles.caption}>
        <View style={styles.line} />
        <ThemeText style={styles.text}>{tr('choose_source.start_from_album')}</ThemeText>
      </View>
      {isShown ? (
        <FlatList
          horizontal
          data={albums}
          bounces={false}
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.list}
          keyExtractor={({ localIdentifier }, index) => localIdentifier || String(index)}
          renderItem={({ item, index }) => (
            <AlbumTile
              album={item}
              size={imageSize}
              onPress={() => onChoose(item)}
              testID={`album.${index}`}
              style={styles.tile}
            />
          )}
        />
      ) : (
        <View style={{ height: imageSize + 4 }} />
      )}
    </>
  );
}

/**
 * The tile's margin of 2 above and below is the 4 that the placeholder adds to the image size;
 * change them together.
 */
const styles = StyleSheet.create({
  caption: { marginTop: 20, marginBottom: 30, alignItems: 'center', justifyContent: 'center' },
  line: { position: 'absolute', right: 10, left: 10, height: 1, backgroundColor: colors.grayD6 },
  text: {
    fontSize: 14,
    paddingHorizontal: 12,
    color: colors.fontPrimaryLight3,
    backgroundColor: colors.paleGrey,
  },
  list: { paddingLeft: 10, paddingRight: 10 },
  tile: { margin: 2 },
});
