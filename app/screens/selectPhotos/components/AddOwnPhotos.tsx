/*
 * Lets the customer add files or a folder to the photo library where the platform offers an
 * import, and draws nothing elsewhere. An add runs from choosing files through onBegin, the import
 * and a fresh read of the albums to onEnd, with a count shown in place of the buttons meanwhile.
 * The albums in the store before and after the import are compared to decide which one to show
 * next.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Announcement } from '../../../common/Announcement';
import {
  MaterialCommunityIcon,
  type MaterialCommunityIconName,
} from '../../../common/icons/MaterialCommunityIcon';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { tr } from '../../../localisation/tr';
import { trCount } from '../../../localisation/trCount';
import { BMAlert } from '../../../platform/alert';
import { type LibraryPhoto, photoLibrary, type RefusedFile } from '../../../platform/photoLibrary';
import { describeFailure } from '../../../services/api/describeFailure';
import { describeRefusedFile } from '../../../services/photoSources/device/describeRefusedFile';
import { fetchDeviceAlbums } from '../../../services/photoSources/device/fetchDeviceAlbums';
import { findCameraAlbum } from '../../../services/photoSources/device/findCameraAlbum';
import { useDispatch, useStore } from '../../../state/hooks';
import type { PhotoAlbum } from '../../../state/PhotoAlbum';
import { actionChoosePhotoAlbum, actionSetAlbums } from '../../../state/photoAlbums';

/**
 * With 8 refused files, six are described and a last line counts the other 2; with exactly 6 there
 * is no such line.
 */
const MOST_NAMED = 6;

function tellRefused(refused: readonly RefusedFile[]) {
  const lines = refused.slice(0, MOST_NAMED).map(describeRefusedFile);
  const more = refused.length - MOST_NAMED;
  if (more > 0) lines.push(tr('device_photos.refused.more', { count: more }));
  BMAlert(tr('device_photos.refused.title'), lines.join('\n'), [{ text: tr('common.ok') }]);
}

function AddButton(props: { icon: MaterialCommunityIconName; label: string; onPress: () => void }) {
  return (
    <Pressable
      role="button"
      onPress={props.onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <MaterialCommunityIcon name={props.icon} size={18} color={colors.fontPrimaryLight2} />
      <ThemeText bold style={styles.label}>
        {props.label}
      </ThemeText>
    </Pressable>
  );
}

interface AddOwnPhotosProps {
  /** Photos are being read; another album may be chosen when they are there. */
  onBegin: () => void;
  /** With those that the library had already; none when they could not be read. */
  onEnd: (photos: readonly LibraryPhoto[]) => void;
}

/** A browser sees only the photos that it is given. On a phone there is nothing to add. */
export function AddOwnPhotos({ onBegin, onEnd }: AddOwnPhotosProps) {
  const dispatch = useDispatch();
  // The store itself is kept rather than a selected value, because the albums are needed as they
  // stand after the import, not as they were when the buttons were drawn.
  const { getState } = useStore();
  const [progress, setProgress] = useState<{ done: number; total: number }>();
  const { import: source } = photoLibrary;
  // Stands after the hooks, which must run in the same order on every render.
  if (!source) return null;

  async function add(from: 'files' | 'folder') {
    const files = await source!.choose(from);
    // Nothing was picked, so neither onBegin nor onEnd is called and the list goes on undisturbed.
    if (files.length === 0) return;
    setProgress({ done: 0, total: files.length });
    onBegin();
    // Declared outside the try so that onEnd also gets the imported photos when reading the albums
    // fails afterwards.
    let photos: LibraryPhoto[] = [];
    try {
      const added = await source!.add(files, (done, total) => setProgress({ done, total }));
      photos = added.photos;
      // Taken before actionSetAlbums replaces the list; afterwards every album would count as
      // known.
      const { albums: known } = getState().photoAlbums;
      const albums = await fetchDeviceAlbums();
      const isKnown = ({ localIdentifier: id }: PhotoAlbum) =>
        known.some(({ localIdentifier }) => localIdentifier === id);
      // A folder has become an album, or several. The camera's album shows all photos.
      const hasAdded = (each: PhotoAlbum) => !isKnown(each) && each.assetCount === photos.length;
      // A folder of 12 photos that became one new album of 12 is shown by that album; split into
      // new albums of 7 and 5, neither matches and the camera's album is taken. With no albums
      // known before, all would look new, so the comparison is skipped.
      const album = (known.length > 0 && albums.find(hasAdded)) || findCameraAlbum(albums);
      dispatch(actionSetAlbums(albums));
      if (album) dispatch(actionChoosePhotoAlbum(album));
      if (added.refused.length > 0) tellRefused(added.refused);
    } catch (failure) {
      BMAlert('', describeFailure(failure));
    } finally {
      // Runs after success and failure alike: the buttons come back, and every onBegin is matched
      // by an onEnd.
      setProgress(undefined);
      onEnd(photos);
    }
  }

  return (
    <View style={styles.row}>
      {progress ? (
        <Announcement words={trCount('device_photos.adding', progress.total, progress)}>
          <ThemeText style={[styles.label, styles.progress]}>
            {trCount('device_photos.adding', progress.total, progress)}
          </ThemeText>
        </Announcement>
      ) : (
        <>
          <AddButton
            icon="image-plus"
            label={tr('device_photos.add_photos')}
            onPress={() => add('files')}
          />
          <AddButton
            icon="folder-plus-outline"
            label={tr('device_photos.add_folder')}
            onPress={() => add('folder')}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 8, paddingBottom: 8 },
  button: {
    minHeight: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 14,
    borderRadius: 18,
    backgroundColor: colors.grayf3,
  },
  pressed: { backgroundColor: colors.greyE7 },
  label: { fontSize: 14, color: colors.fontPrimaryLight2 },
  progress: { lineHeight: 36 },
});
