import { Platform } from 'react-native';
import { appSettings } from '../../../platform/appSettings';
import { photoLibrary } from '../../../platform/photoLibrary';

/** The system shows its question only while it is undecided. */
export const requestPhotoPermission = () => photoLibrary.requestAccess();

/**
 * Leads who refused to the settings, if wanted; what they change there counts from the next time on.
 * An iPhone explains itself in a window of its own and has no use for this.
 */
export async function requestPermissionsAndroid(shouldOpenSettings = false) {
  if (Platform.OS === 'ios') return false;
  const isGranted = await requestPhotoPermission();
  if (!isGranted && shouldOpenSettings) await appSettings.open();
  return isGranted;
}
