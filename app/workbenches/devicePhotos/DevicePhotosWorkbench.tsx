/*
 * Reads the photos of a device album, groups them by day, imports more, and puts the photos on
 * show into a design. Reading fills the album buttons and the day sections; adding ends with
 * another read, so new photos and counts appear. Uploading is not called directly: the photos are
 * dispatched as a design page, and progress is read back from the background upload tasks in the
 * store.
 */
import { useEffect, useState } from 'react';
import { Image, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { photosToDesignImages } from '../../design/structure/record/images';
import { photoLibrary } from '../../platform/photoLibrary';
import { convertFilteredPhotosToSections } from '../../services/photoSources/device/convertFilteredPhotosToSections';
import { describeRefusedFile } from '../../services/photoSources/device/describeRefusedFile';
import {
  convertGetImageResponse2Photo,
  getGroupedImagesForAlbum,
} from '../../services/photoSources/device/devicePhotos';
import { fetchDeviceAlbums } from '../../services/photoSources/device/fetchDeviceAlbums';
import { setPages } from '../../state/designStructure';
import { useDispatch, useSelector } from '../../state/hooks';
import type { PhotoAlbum } from '../../state/PhotoAlbum';
import type { PhotoDaySection } from '../../state/storagePhotoSelection';

/**
 * Largest batch requested from an album; there is no second request, so what lies beyond it is
 * neither shown nor put into the design.
 */
const PAGE = 500;

async function readDays(album: string) {
  const options = { offset: 0, batchCount: PAGE, newestFirst: true };
  const days = await getGroupedImagesForAlbum(album, 'days', options);
  // Converts the photos inside their days: the day keys and the order within a day are kept, and
  // the pairs become an object again for the section builder.
  const photos = Object.entries(days).map(([day, list]) => [
    day,
    list.map(convertGetImageResponse2Photo),
  ]);
  return convertFilteredPhotosToSections(Object.fromEntries(photos));
}

function Button({ title, onPress }: { title: string; onPress: () => void }) {
  return (
    <Pressable role="button" onPress={onPress} style={styles.button}>
      <ThemeText bold>{title}</ThemeText>
    </Pressable>
  );
}

/** Photos of this device: read them, add some, and put them on the pages of a design to upload them. */
export function DevicePhotosWorkbench() {
  const insets = useInsets();
  const dispatch = useDispatch();
  const [albums, setAlbums] = useState<PhotoAlbum[]>([]);
  const [album, setAlbum] = useState('');
  const [sections, setSections] = useState<PhotoDaySection[]>([]);
  const [notes, setNotes] = useState<string[]>([]);
  const tasks = useSelector(({ backgroundUpload }) => backgroundUpload.tasks);
  // Counts completed tasks in the whole store, so uploads started elsewhere in the app are
  // included.
  const arrived = Object.values(tasks).filter(({ state }) => state === 'completed').length;

  // Remembers the album before loading, so that a later add can read the same one again. Albums
  // are fetched anew on each read, which refreshes the counts on their buttons; if that fetch
  // rejects, the sections stay as they were.
  async function read(name: string) {
    setAlbum(name);
    setAlbums(await fetchDeviceAlbums());
    setSections(await readDays(name));
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: once
  useEffect(() => {
    // Fills the screen on mount; later reads come from the album buttons and from add.
    read('');
  }, []);

  async function add(from: 'files' | 'folder') {
    // Where the platform offers no import, or nothing comes back from the chooser, the list is
    // empty.
    const files = (await photoLibrary.import?.choose(from)) ?? [];
    // Progress replaces the notes with a single line, such as "3 of 10".
    const result = await photoLibrary.import?.add(files, (done, total) =>
      setNotes([`${done} of ${total}`]),
    );
    // The outcome overwrites the progress line: 5 photos added and 2 files refused give three
    // notes, the count first.
    setNotes([
      `${result?.photos.length} added`,
      ...(result?.refused ?? []).map(describeRefusedFile),
    ]);
    await read(album);
  }

  function upload() {
    const images = photosToDesignImages(sections.flatMap(({ data }) => data));
    // Gives each image a frame of its own that points to it by position: three images give indexes
    // 0, 1 and 2. Both arrays must keep the same order.
    const frameImageMap = images.map((_, imageIdx) => ({ imageIdx }));
    // The page carries just the three fields needed here, hence the cast through unknown; the
    // compiler will not report a field that PageRecord requires.
    dispatch(setPages([{ type: 'cover', images, frameImageMap } as unknown as PageRecord]));
  }

  return (
    <ScrollView contentContainerStyle={[styles.page, { paddingTop: insets.top + 10 }]}>
      <View style={styles.row}>
        <Button title="Add photos" onPress={() => add('files')} />
        <Button title="Add a folder" onPress={() => add('folder')} />
        <Button title="Upload these" onPress={upload} />
      </View>
      <View style={styles.row}>
        {albums.map(({ localIdentifier, title, assetCount }) => (
          <Button
            key={localIdentifier}
            title={`${title} (${assetCount})`}
            onPress={() => read(localIdentifier)}
          />
        ))}
      </View>
      <ThemeText testID="arrived">{`${arrived} uploaded`}</ThemeText>
      {notes.map((note) => (
        <ThemeText key={note} testID="note">
          {note}
        </ThemeText>
      ))}
      {sections.map(({ title, data }) => (
        <View key={title} testID="day">
          <ThemeText bold>{title}</ThemeText>
          <View style={styles.row}>
            {data.map(({ image, thumbnail }) => (
              <Image
                key={image?.uri}
                testID="photo"
                source={{ uri: thumbnail?.uri ?? '' }}
                style={styles.photo}
              />
            ))}
          </View>
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { padding: 10, gap: 10 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  button: { padding: 8, borderRadius: 6, backgroundColor: colors.lightGrey },
  photo: { width: 86, height: 86 },
});
