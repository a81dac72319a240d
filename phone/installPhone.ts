/*
 * Lays a simulated phone, held in one shared Phone object, under the JavaScript of React Native
 * and Expo for one run of the app. `installPhone` wraps the phone so that calls left over from an
 * earlier run hang, then fills `expo.modules` and `NativeModules` with what `nativeModules` and
 * `installFiles` build. Last it turns the mocked AppState and Linking into controls on the shared
 * phone, which reach the listeners that the app has registered. Photos, cookies and databases stay
 * in the shared object, so the next run finds them.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { NativeModules, Platform } from 'react-native';
import { send } from './native/http.ts';
import { nativeModules } from './native/modules.ts';
import { fileUri } from './native/photos.ts';
import type { Phone } from './phone.ts';

/** The phone's files, in the file system that expo-file-system brings for tests. */
function installFiles(phone: Phone) {
  // The `..` takes off `package.json`, so the path leads to the `mocks` folder beside it.
  const files = jest.requireActual(
    join(require.resolve('expo-file-system/package.json'), '../mocks/FileSystem'),
  );
  for (const picture of phone.photos) {
    const ways = phone.os === 'ios' ? [fileUri(picture)] : [fileUri(picture), picture.id];
    for (const uri of ways) {
      const file = new files.FileSystemFile(uri);
      file.create({ intermediates: true, overwrite: true });
      file.writeSync(readFileSync(picture.file));
    }
  }

  files.FileSystemUploadTask.prototype.start = async function start(
    url: string,
    { uri }: { uri: string },
    options: {
      headers?: Record<string, string>;
      parameters?: Record<string, string>;
      fieldName?: string;
      httpMethod: string;
    },
  ) {
    // Asked before and after the request. If the app is started again during an upload, the shop
    // still receives the picture, but the old run never hears of it.
    await phone.alive();
    const native = new files.FileSystemFile(uri);
    if (!native.exists) throw new Error('File does not exist');
    const edge = 'PhoneUploadBoundary';
    const parts = Object.entries(options.parameters ?? {}).map(
      ([name, value]) =>
        `--${edge}\r\nContent-Disposition: form-data; name="${name}"\r\n\r\n${value}\r\n`,
    );
    const head = `--${edge}\r\nContent-Disposition: form-data; name="${options.fieldName}"; filename="${uri.split('/').at(-1)}"\r\nContent-Type: image/jpeg\r\n\r\n`;
    // `Content-Type` comes after the caller's headers and so wins over one spelled the same: its
    // boundary has to be the one that separates the parts of the body.
    const answer = await send(phone, url, {
      method: options.httpMethod,
      headers: Object.entries({
        ...options.headers,
        'Content-Type': `multipart/form-data; boundary=${edge}`,
      }),
      // The session of uploads is iOS's default one, with the shared cookies.
      withCookies: phone.os === 'ios',
      body: Buffer.concat([
        Buffer.from(parts.join('') + head),
        native.bytesSync(),
        Buffer.from(`\r\n--${edge}--\r\n`),
      ]),
    });
    const text = (await answer.body).toString();
    await phone.alive();
    return { status: answer.status, body: text, headers: Object.fromEntries(answer.headers) };
  };

  const { decoded } = phone;
  class Context extends globalThis.expo.SharedObject {
    constructor(readonly uri: string) {
      super();
      // `now` counts the contexts not yet released and `most` keeps the peak. Two contexts open at
      // once give 2 and 2; after one release and one new context it is still 2 and 2, while a
      // third beside them raises both to 3.
      decoded.now++;
      decoded.most = Math.max(decoded.most, decoded.now);
    }
    resize() {
      return this;
    }
    rotate() {
      return this;
    }
    release() {
      decoded.now--;
    }
    /**
     * Nothing is drawn: `saveAsync` copies the source's bytes to a new file and reports a size of
     * 1 by 1, whatever `resize` or `rotate` was asked. The uri is taken out first because `this`
     * in `saveAsync` is the returned object, not the context.
     */
    async renderAsync() {
      const { uri } = this;
      return {
        async saveAsync() {
          const saved = `file:///mock/cache/drawn-${Math.random()}.jpg`;
          const file = new files.FileSystemFile(saved);
          file.create({ intermediates: true });
          file.writeSync(new files.FileSystemFile(uri).bytesSync());
          return { uri: saved, width: 1, height: 1 };
        },
        release() {},
      };
    }
  }
  return { ExpoImageManipulator: { manipulate: (uri: string) => new Context(uri), Context } };
}

/** Names, never read: their packages look for them as soon as they are loaded. */
const silent = [
  'ExpoNotificationsHandlerModule',
  'ExpoNotificationChannelGroupManager',
  'ExpoNotificationCategoriesModule',
  'ExpoNotificationPresenter',
  'ExpoBackgroundNotificationTasksModule',
  'ExpoBadgeModule',
  'ExpoTopicSubscriptionModule',
];

/** Puts the phone under React Native's and Expo's own JavaScript. Anew for each start of the app. */
export function installPhone(shared: Phone, run: number) {
  shared.run = run;
  // Compares at the moment of the call. Once `installPhone(shared, 2)` has run, code of run 1 that
  // awaits `alive()` gets a promise that never settles, so it stops there without an error.
  const alive = () => (shared.run === run ? Promise.resolve() : new Promise(() => {}));
  // Only reading `alive` is changed. Writes, such as a new `push` state, go through to the shared
  // phone and are seen by later runs.
  const phone = new Proxy(shared, {
    get: (target, key) => (key === 'alive' ? alive : Reflect.get(target, key)),
  });

  // Packages with an answer of their own for tests give that one.
  const localization = jest.requireActual(
    join(require.resolve('expo-localization/package.json'), '../mocks/ExpoLocalization'),
  );
  localization.getLocales = () => [
    {
      languageTag: phone.language,
      languageCode: phone.language.slice(0, 2),
      regionCode: phone.country,
      textDirection: 'ltr',
    },
  ];
  const { expo, reactNative } = nativeModules(phone);
  // Later sources win where a name occurs twice, so the empty modules have to come first.
  Object.assign(
    globalThis.expo.modules,
    Object.fromEntries(silent.map((name) => [name, {}])),
    expo,
    installFiles(phone),
  );
  for (const [name, value] of Object.entries(reactNative)) {
    // `configurable` allows the same name to be defined again with another run's module.
    Object.defineProperty(NativeModules, name, { value, configurable: true, enumerable: true });
  }

  const { AppState, BackHandler, Linking } = require('react-native');
  const setAppState = (state: string) => {
    // The mock records the arguments of each call, event name first and listener second, so the
    // listeners are read from there.
    for (const [, listener] of AppState.addEventListener.mock.calls) listener(state);
  };
  shared.leaveApp = () => setAppState('background');
  shared.returnToApp = () => setAppState('active');
  const listeners = new Set<(event: { url: string }) => void>();
  // The link is read now, so it has to be set on the phone before the app starts.
  Linking.getInitialURL.mockResolvedValue(phone.launchLink);
  Linking.addEventListener.mockImplementation((_: string, listener: never) => {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  });
  Linking.openURL.mockImplementation(async (url: string) => phone.log.push(`open ${url}`));
  shared.sendLink = (url) => {
    // Goes over a copy, so listeners that come or go while the link is handed out don't change
    // this round.
    for (const listener of [...listeners]) listener({ url });
  };
  jest.spyOn(BackHandler, 'exitApp').mockImplementation(() => phone.log.push('exit'));
  if (phone.os === 'android') jest.spyOn(Platform, 'Version', 'get').mockReturnValue(36);
}
