import { Platform } from 'react-native';
import { appSettings } from '../../../platform/appSettings';
import { photoLibrary } from '../../../platform/photoLibrary';

let isAsked = false;

/**
 * Whether the app may see photos. Asks at most once per start: Android would otherwise show its selection each
 * time to customers who allow only some photos.
 */
export function requestPhotoPermission() {
  if (isAsked) return photoLibrary.hasAccess();
  isAsked = true;
  return photoLibrary.requestAccess();
}

/**
 * Asks for access to photos. If it is refused, opens the settings, if wanted.
 * An iPhone explains itself in a window of its own and has no use for this.
 */
export async function requestPermissionsAndroid(shouldOpenSettings = false) {
  if (Platform.OS === 'ios') return false;
  const isGranted = await photoLibrary.requestAccess();
  if (!isGranted && shouldOpenSettings) await appSettings.open();
  return isGranted;
}
