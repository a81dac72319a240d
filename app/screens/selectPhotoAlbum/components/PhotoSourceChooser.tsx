/*
 * Offers the phone's photos, three online sources and the phone's albums, and opens the picker for
 * the one chosen. The device albums are read into the store after mounting and again on each
 * return to the app, and the buttons follow what the store says about access. The online sources
 * run as thunks that share a guard, a way to open a picker and a way to show the Instagram login.
 * A successful login stores its token and then runs the Instagram choice a second time.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { colors } from '../../../common/theme/colors';
import { useInsets } from '../../../common/useInsets';
import { whenIdle } from '../../../helpers/whenIdle';
import { tr } from '../../../localisation/tr';
import type { ScreenProps } from '../../../navigation/ScreenProps';
import { appState } from '../../../platform/appState';
import { photoLibrary } from '../../../platform/photoLibrary';
import { logFacebookEvents } from '../../../services/analytics/logFacebookEvents';
import type { PickerName } from '../../../services/photoSelection/PickerParams';
import { findCameraAlbum } from '../../../services/photoSources/device/findCameraAlbum';
import { openDevicePhotos } from '../../../services/photoSources/device/openDevicePhotos';
import {
  requestPermissionsAndroid,
  requestPhotoPermission,
} from '../../../services/photoSources/device/requestPhotoPermission';
import { useDispatch, useSelector, useStore } from '../../../state/hooks';
import * as instagramSubscription from '../../../state/instagramSubscription';
import type { PhotoAlbum } from '../../../state/PhotoAlbum';
import { actionChoosePhotoAlbum } from '../../../state/photoAlbums';
import type { AppThunk } from '../../../state/types';
import { AlbumRow, orderAlbums } from './AlbumRow';
import { chooseFacebook } from './chooseFacebook';
import { chooseGooglePhotos } from './chooseGooglePhotos';
import { chooseInstagram } from './chooseInstagram';
import { InstagramLoginModal, type InstagramLoginModalHandle } from './InstagramLoginModal';
import { PhotoPermissionModal } from './PhotoPermissionModal';
import { PhotoPermissionPrompt } from './PhotoPermissionPrompt';
import { PhotoSourceButton } from './PhotoSourceButton';
import { useSourceGuard } from './useSourceGuard';

/** Asks for the phone's photos, and reads their albums. On return, access may have changed in the settings. */
function useDeviceAlbums() {
  const dispatch = useDispatch();
  const { accessGranted, albums } = useSelector((state) => state.photoAlbums);
  // Turns true after the first read, whether it succeeded or failed, and never goes back.
  const [isRead, setIsRead] = useState(false);
  useEffect(() => {
    // A failed read is swallowed, but still counts as finished so that the button stops spinning.
    const read = () =>
      dispatch(openDevicePhotos(requestPhotoPermission))
        .catch(() => {})
        .finally(() => setIsRead(true));
    // Both calls return a function that cancels them, which the cleanup runs when the screen goes.
    const stops = [whenIdle(read), appState.onReturn(read)];
    return () => {
      for (const stop of stops) stop();
    };
  }, [dispatch]);
  // Where people add photos by themselves, there is nothing to ask for.
  const isGranted = accessGranted ?? !!photoLibrary.import;
  // The spinner shows only while access is granted, no album is known and no read has finished. A
  // library without albums therefore spins during the first read and can be pressed afterwards.
  return { albums, isGranted, isReading: isGranted && albums.length === 0 && !isRead };
}

export type PhotoSourceChooserProps = ScreenProps<'SelectPhotoAlbum'>;

export function PhotoSourceChooser({ navigation, route }: PhotoSourceChooserProps) {
  const dispatch = useDispatch();
  const { getState } = useStore();
  const { bottom } = useInsets();
  const isFocused = useIsFocused();
  const { albums, isGranted, isReading } = useDeviceAlbums();
  const [showPhotoPermissionModal, setShowPhotoPermissionModal] = useState(false);
  const { isProcessing, guard } = useSourceGuard();
  const instagramLogin = useRef<InstagramLoginModalHandle>(null);

  // Pushes a new screen with all the params of this one, so the picker learns what the photos are
  // for.
  const open = (picker: PickerName) => navigation.push(picker, route.params);
  // The ref is read when the login is asked for, not here, because it is still null during the
  // first render.
  const choice = { guard, open, showInstagramLogin: () => instagramLogin.current?.show() };
  // A rejection ends here without a message to the customer.
  const choose = (source: AppThunk<Promise<void>>) => dispatch(source).catch(() => {});

  // Reads the store at the moment of the press, so it sees the current list and not the one of the
  // last render.
  const getCameraAlbum = () => findCameraAlbum(getState().photoAlbums.albums);
  // Without a camera album the picker still opens, and the album chosen in the store stays as it
  // was.
  function onChooseCameraRoll(album?: PhotoAlbum) {
    if (album) dispatch(actionChoosePhotoAlbum(album));
    logFacebookEvents(['photobook_source_cameraroll']);
    open('SelectPhotos');
  }
  function onChooseLocalAlbum(album: PhotoAlbum) {
    // The camera's album can also be pressed in the row below. Sending it this way logs the same
    // event as the button does; the check is by identity, as both come from the store's list.
    if (album === getCameraAlbum()) return onChooseCameraRoll(album);
    dispatch(actionChoosePhotoAlbum(album));
    open('SelectPhotos');
  }

  // Whatever isn't iOS counts as Android here, so the prompt under the albums can appear there
  // too.
  const platform = Platform.OS === 'ios' ? 'ios' : 'android';
  return (
    <View>
      <View style={styles.sources}>
        <PhotoSourceButton
          image={require('../../../../image/source/new/myPhotos.png')}
          textKey="choose_source.camera_roll"
          testID="LocalPhotosScreen"
          disabled={isReading}
          action={() =>
            isGranted ? onChooseCameraRoll(getCameraAlbum()) : setShowPhotoPermissionModal(true)
          }
        />
        <PhotoSourceButton
          image={require('../../../../image/source/new/instagram.png')}
          textKey="choose_source.instagram"
          testID="InstagramPhotosScreen"
          action={() => choose(chooseInstagram(choice))}
        />
        <PhotoSourceButton
          image={require('../../../../image/source/new/facebook.png')}
          textKey="choose_source.facebook"
          testID="FacebookPhotosScreen"
          action={() => choose(chooseFacebook(choice))}
        />
        <PhotoSourceButton
          image={require('../../../../image/source/new/googlePhotos.png')}
          textKey="choose_source.google_photos"
          testID="GooglePhotosScreen"
          action={() => choose(chooseGooglePhotos(choice))}
        />
      </View>
      <AlbumRow
        albums={orderAlbums(albums, findCameraAlbum(albums))}
        onChoose={onChooseLocalAlbum}
        isShown={isFocused}
      />
      <View style={{ height: 25 + bottom }} />
      {platform === 'android' && !isGranted && (
        <PhotoPermissionPrompt
          platform="android"
          isImageSectionHidden
          textStyle={styles.promptText}
          buttonStyle={styles.promptButton}
          onEnableButtonPress={() =>
            choose(openDevicePhotos(() => requestPermissionsAndroid(true)))
          }
        />
      )}
      {isProcessing && <View style={styles.veil} />}
      <InstagramLoginModal
        ref={instagramLogin}
        header={tr('series_volumes.choose_source.instagram.auth_modal_header')}
        onLoginSuccess={(token) => {
          // The token goes into the store first, so that it is there when Instagram is chosen
          // again below.
          dispatch(instagramSubscription.setToken(token));
          // The second run gets this same guard through the choice, so it is released before that
          // run begins.
          guard.release();
          choose(chooseInstagram(choice));
        }}
        onLoginFailure={() => dispatch(instagramSubscription.setToken())}
      />
      <PhotoPermissionModal
        platform={platform}
        isVisible={showPhotoPermissionModal && !isGranted}
        onClose={() => setShowPhotoPermissionModal(false)}
      />
    </View>
  );
}

/**
 * The veil fills the chooser and is drawn after the buttons and albums, so it lies over them and
 * takes their presses while a source is being processed.
 */
const styles = StyleSheet.create({
  sources: { marginHorizontal: 10 },
  promptText: { fontSize: 13, textAlign: 'center', color: colors.fontPrimaryLight3 },
  promptButton: { margin: 10 },
  veil: {
    ...StyleSheet.absoluteFill,
    backgroundColor: 'rgba(255, 255, 255, 0.5)',
  },
});
