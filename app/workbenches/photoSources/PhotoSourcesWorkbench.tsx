/*
 * Exercises the sign-in and photo loading of three outside sources on one plain screen. A table
 * gives the sources a common shape, so the component can connect, choose an album and load without
 * knowing which one is active. Results travel through the store: thunks write them, and the active
 * source's select reads albums and photos back on the next render. Every action goes through one
 * runner that reports progress, result or failure in a note.
 */
import { useRef, useState } from 'react';
import { Image, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import {
  InstagramLoginModal,
  type InstagramLoginModalHandle,
} from '../../screens/selectPhotoAlbum/components/InstagramLoginModal';
import { getOrRequestToken } from '../../services/photoSources/facebook/facebookPhotosLogin';
import { facebookFetchAlbums } from '../../services/photoSources/facebook/fetchFacebookAlbums';
import { loadFacebookAlbumItems } from '../../services/photoSources/facebook/loadFacebookAlbumItems';
import { googlePhotosFetchAlbums } from '../../services/photoSources/google/fetchGooglePhotosAlbums';
import { loadGooglePhotosItems } from '../../services/photoSources/google/loadGooglePhotosItems';
import {
  signInGooglePhotos,
  signInGooglePhotosSilently,
} from '../../services/photoSources/google/signInGooglePhotos';
import { loadInstagramPhotos } from '../../services/photoSources/instagram/loadInstagramPhotos';
import { checkLocationDataPromise } from '../../services/photoSources/location/checkLocationData';
import * as facebookPhotos from '../../state/facebookPhotos';
import * as facebookSubscription from '../../state/facebookSubscription';
import * as googlePhotos from '../../state/googlePhotos';
import { useDispatch, useSelector } from '../../state/hooks';
import * as instagramSubscription from '../../state/instagramSubscription';
import { getInstagramToken } from '../../state/instagramSubscription';
import type { PhotoAlbum } from '../../state/PhotoAlbum';
import type { AppThunk, RootState } from '../../state/types';

interface Source {
  /** Signs in if need be. */
  connect: () => AppThunk<Promise<unknown>>;
  /**
   * Brings the differently shaped slices to one form. A source without albums returns an empty
   * list.
   */
  select: (state: RootState) => { albums: PhotoAlbum[]; photos: SourcePhoto[] };
  /**
   * Left out by a source without albums. The call asserts that it exists, which holds because only
   * album buttons make it.
   */
  choose?: (album: PhotoAlbum) => { type: string };
  /**
   * True starts from the beginning and false asks for more; forceRefresh is passed on to the
   * loader.
   */
  load: (isStart: boolean, forceRefresh?: boolean) => AppThunk<Promise<SourcePhoto[]>>;
}

const sources: Record<string, Source> = {
  'Google Photos': {
    connect: () => (dispatch, getState) =>
      dispatch(googlePhotosFetchAlbums()).catch(async (failure) => {
        // Without a login from before, the customer has just been asked.
        if (!getState().googlePhotosSubscription.token) throw failure;
        // Tries the silent way first and asks the customer only if that yields nothing. The albums
        // are then fetched once more, and a second failure goes to the caller.
        if (!(await signInGooglePhotosSilently())) await signInGooglePhotos(false, false);
        return dispatch(googlePhotosFetchAlbums());
      }),
    select: ({ googlePhotos: { albums, currentAlbumItems } }) => ({
      albums,
      photos: currentAlbumItems,
    }),
    choose: googlePhotos.setCurrentAlbum,
    load: (isStart, forceRefresh) => loadGooglePhotosItems(isStart)({ forceRefresh }),
  },
  Facebook: {
    connect: () => async (dispatch) => {
      // The token is stored before the albums are requested, and a failed login ends the thunk
      // here.
      dispatch(facebookSubscription.setToken(await getOrRequestToken()));
      await dispatch(facebookFetchAlbums());
    },
    select: ({ facebookPhotos: { albums, currentAlbumItems } }) => ({
      albums,
      photos: currentAlbumItems,
    }),
    choose: facebookPhotos.setCurrentAlbum,
    load: (isStart, forceRefresh) => loadFacebookAlbumItems(isStart)({ forceRefresh }),
  },
  Instagram: {
    // There are no albums to choose from, so connecting already loads the first photos.
    connect: () => (dispatch) => dispatch(loadInstagramPhotos({ reset: true })()),
    select: ({ instagramPhotos: { photos } }) => ({ albums: [], photos }),
    load: (isStart, forceRefresh) => loadInstagramPhotos({ reset: isStart })({ forceRefresh }),
  },
};

function Choice({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <Pressable role="button" onPress={onPress} style={styles.choice}>
      <ThemeText small>{label}</ThemeText>
    </Pressable>
  );
}

/** Connects each outside source and reads its albums, without the pickers around them. */
export function PhotoSourcesWorkbench() {
  const dispatch = useDispatch();
  const insets = useInsets();
  const [name, setName] = useState('Google Photos');
  const [note, setNote] = useState('');
  const instagramLogin = useRef<InstagramLoginModalHandle>(null);
  const instagramToken = useSelector(getInstagramToken);
  // The cast holds because the name is only ever set from the keys of the table.
  const source = sources[name] as Source;
  // Takes the whole state because select expects it, at the price of a render on every store
  // change.
  const state = useSelector((all) => all);
  const { albums, photos } = source.select(state);

  // Catches every failure, so callers may drop the promise. A string answer is shown as it is and
  // anything else as 'Done'. When two runs overlap, the one that finishes last writes the final
  // note.
  async function run(what: () => Promise<unknown>) {
    setNote('…');
    try {
      const answer = await what();
      setNote(typeof answer === 'string' ? answer : 'Done');
    } catch (failure) {
      // Login failures may be plain objects, which have no message to show: { code: 4 } reads
      // 'Failed: {"code":4}'.
      setNote(`Failed: ${failure instanceof Error ? failure.message : JSON.stringify(failure)}`);
    }
  }

  // Looks the source up by the chosen key, since the name set just before takes effect only in the
  // next render and source is still the former one. Without a stored token, Instagram shows its
  // login first and connects from the success callback.
  function connect(chosen: string) {
    setName(chosen);
    if (chosen === 'Instagram' && !instagramToken) instagramLogin.current?.show();
    else run(() => dispatch((sources[chosen] as Source).connect()));
  }

  // At most 60 thumbnails are drawn, while the count gives the full number: 75 photos read '75
  // photos' above 60 pictures.
  return (
    <ScrollView contentContainerStyle={[styles.page, { paddingTop: insets.top + 16 }]}>
      <View style={styles.row}>
        {Object.keys(sources).map((each) => (
          <Choice key={each} label={each} onPress={() => connect(each)} />
        ))}
      </View>
      <View style={styles.row}>
        {albums.map((album) => (
          <Choice
            key={album.localIdentifier}
            label={`${album.title} (${album.assetCount ?? 0})`}
            onPress={() => {
              // The loader is not told which album to read, so the choice has to be in the store
              // before loading starts.
              dispatch(source.choose!(album));
              run(() => dispatch(source.load(true)));
            }}
          />
        ))}
      </View>
      <View style={styles.row}>
        <Choice label="More" onPress={() => run(() => dispatch(source.load(false)))} />
        <Choice label="Refresh" onPress={() => run(() => dispatch(source.load(true, true)))} />
      </View>
      <ThemeText testID="note">{note}</ThemeText>
      <ThemeText testID="count">{`${photos.length} photos`}</ThemeText>
      <View style={styles.photos}>
        {photos.slice(0, 60).map((photo) => (
          <Pressable
            key={photo.image?.uri}
            role="button"
            accessibilityLabel={String(photo.pictureId)}
            onPress={() =>
              run(async () => {
                // Tapping a photo shows its location as JSON. An undefined location has no JSON
                // form, so the note then reads 'Done'.
                const { location } = await checkLocationDataPromise(photo);
                return JSON.stringify(location);
              })
            }
          >
            <Image source={{ uri: photo.thumbnail?.uri ?? undefined }} style={styles.photo} />
          </Pressable>
        ))}
      </View>
      <InstagramLoginModal
        ref={instagramLogin}
        onLoginSuccess={(token) => {
          // Stored first, because connecting passes no token along. A failed login is turned into
          // a rejected promise, so that the runner words it like other failures.
          dispatch(instagramSubscription.setToken(token));
          run(() => dispatch((sources.Instagram as Source).connect()));
        }}
        onLoginFailure={(reason) => run(() => Promise.reject(reason))}
      />
    </ScrollView>
  );
}

/**
 * On a screen 390 wide the padding leaves 366, enough for four photos with their gaps (348) but
 * not for five (436).
 */
const styles = StyleSheet.create({
  page: { padding: 12, gap: 12, backgroundColor: colors.white },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  choice: { paddingHorizontal: 12, paddingVertical: 10, borderRadius: 20, borderWidth: 1 },
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  photo: { width: 84, height: 84, borderRadius: 4 },
});
