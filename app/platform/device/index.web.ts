import { manufacturer, modelName, osName, osVersion } from 'expo-device';
import { expo } from '../../../app.json';
import { settings } from '../../settings';
import { keyStore } from '../keyStore';
import { keptId } from './keptId';
import type { Device } from './types';

export type * from './types';

const TABLET_SIDE = 600;

export const device = {
  manufacturer: manufacturer ?? '',
  model: modelName ?? 'Browser',
  systemName: osName ?? '',
  systemVersion: osVersion ?? '',
  version: expo.version,
  buildNumber: settings.buildNumber,
  readableVersion: `${expo.version}.${settings.buildNumber}`,
  // A browser doesn't say what it runs on; what counts is the room that the app has.
  isTablet: Math.min(window.innerWidth, window.innerHeight) >= TABLET_SIDE,
  apiLevel: null,
  totalMemory: null,
  getUniqueId: keptId(keyStore, async () => null),
} satisfies Device;
