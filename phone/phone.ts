import type { DatabaseSync } from 'node:sqlite';
import type { Picture } from './native/photos.ts';

/** What stays when the app is closed, and what a test may change from outside. */
export interface Phone {
  os: 'android' | 'ios';
  /** The shop's world in which this phone's customer lives. */
  world: string;
  language: string;
  country: string;
  isOnline: boolean;
  /** What the customer allows; some: those in `photos`. */
  photoAccess: 'all' | 'limited' | 'none';
  /** What the customer answers to the question about notifications. */
  allowsPush: boolean;
  push: 'undetermined' | 'granted' | 'denied';
  photos: Picture[];
  /** Photos that fill the memory, decoded in full or in the size asked for. */
  decoded: { now: number; most: number };
  launchLink: string | null;
  cookies: Map<string, Map<string, string>>;
  secrets: Map<string, string>;
  databases: Map<string, DatabaseSync>;
  /** The system's own alerts that are open, the newest last. */
  alerts: { title?: string; message?: string; buttons: string[]; press(button: string): void }[];
  /** The system hands the running app a link. */
  sendLink(url: string): void;
  /** The home button. */
  leaveApp(): void;
  returnToApp(): void;
  /** Requests under way. */
  waiting: number;
  /** What the app asked of the system: "splash.hide", "open …". */
  log: string[];
  /** The start of the app that is still running; 0: none. */
  run: number;
  /** Never answers an app that was closed meanwhile. */
  alive(): Promise<void>;
}

export const makePhone = (given: Partial<Phone> & Pick<Phone, 'os' | 'world'>): Phone => ({
  language: 'en-GB',
  country: 'GB',
  isOnline: true,
  photoAccess: 'all',
  allowsPush: true,
  push: 'undetermined',
  photos: [],
  decoded: { now: 0, most: 0 },
  launchLink: null,
  cookies: new Map(),
  secrets: new Map(),
  databases: new Map(),
  alerts: [],
  sendLink() {},
  leaveApp() {},
  returnToApp() {},
  waiting: 0,
  log: [],
  run: 0,
  alive: async () => {},
  ...given,
});
