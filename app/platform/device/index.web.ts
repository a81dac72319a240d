import { expo } from '../../../app.json';
import { settings } from '../../settings';
import { keyStore } from '../keyStore';
import { keptId } from './keptId';
import type { Device } from './types';

export type * from './types';

const TABLET_SIDE = 600;

/** The first that fits: Android's browsers name Linux, too. */
const systems: [name: string, sign: RegExp][] = [
  ['Windows', /Windows NT ([\d.]+)/],
  ['Android', /Android ([\d.]+)/],
  ['iOS', /OS ([\d_]+) like Mac OS X/],
  ['macOS', /Mac OS X ([\d_.]+)/],
  ['Linux', /(?:Linux|CrOS)()/],
];

function findSystem(userAgent: string) {
  for (const [systemName, sign] of systems) {
    const found = sign.exec(userAgent);
    if (found) return { systemName, systemVersion: found[1]!.replaceAll('_', '.') };
  }
  return { systemName: '', systemVersion: '' };
}

export const device = {
  manufacturer: '',
  model: 'Browser',
  ...findSystem(navigator.userAgent),
  version: expo.version,
  buildNumber: settings.buildNumber,
  readableVersion: `${expo.version}.${settings.buildNumber}`,
  // A browser doesn't say what it runs on; what counts is the room that the app has.
  isTablet: Math.min(window.innerWidth, window.innerHeight) >= TABLET_SIDE,
  apiLevel: null,
  totalMemory: null,
  getUniqueId: keptId(keyStore, async () => null),
} satisfies Device;
