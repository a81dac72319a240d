import {
  getAndroidId,
  getIosIdForVendorAsync,
  nativeApplicationVersion,
  nativeBuildVersion,
} from 'expo-application';
import {
  DeviceType,
  deviceType,
  manufacturer,
  modelName,
  osName,
  osVersion,
  platformApiLevel,
  totalMemory,
} from 'expo-device';
import { Platform } from 'react-native';
import { expo } from '../../../app.json';
import { settings } from '../../settings';
import { secureStore } from '../secureStore';
import { keptId } from './keptId';
import type { Device } from './types';

export type * from './types';

const version = nativeApplicationVersion ?? expo.version;
const buildNumber = nativeBuildVersion ?? settings.buildNumber;

export const device = {
  manufacturer: manufacturer ?? '',
  model: modelName ?? '',
  systemName: osName ?? '',
  systemVersion: osVersion ?? '',
  version,
  buildNumber,
  readableVersion: `${version}.${buildNumber}`,
  isTablet: deviceType === DeviceType.TABLET,
  apiLevel: platformApiLevel,
  totalMemory,
  // In the keychain, since iOS gives out a new id when the app is installed again.
  getUniqueId: keptId(secureStore, async () =>
    Platform.OS === 'android' ? getAndroidId() : getIosIdForVendorAsync(),
  ),
} satisfies Device;
