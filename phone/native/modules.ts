import { Buffer } from 'node:buffer';
import sharp from 'sharp';
import type { Phone } from '../phone.ts';
import { fetchModule, send } from './http.ts';
import { mediaLibraryModule } from './photos.ts';
import { sqliteModule } from './sqlite.ts';

/** The library looks for Node.js's own global, which the phones' engine lacks. */
async function readPicture(data: Buffer) {
  const { Buffer: before } = globalThis;
  globalThis.Buffer = Buffer;
  try {
    // The `await` is needed: without it `finally` would put the old global back while the picture
    // is still being read.
    return await sharp(data).metadata();
  } finally {
    globalThis.Buffer = before;
  }
}

/**
 * The native half of each package, as far as the app asks for more than silence, in the shape that
 * its Swift and Kotlin hand over. A new package: read them, and add it here.
 */
export function nativeModules(phone: Phone) {
  const isIos = phone.os === 'ios';
  const note = (line: string) => phone.log.push(line);

  /** The customer's answer on a service's page: its first link back to the app. */
  const agree = async (url: string) => {
    // Logs the path alone, so a query that differs from run to run doesn't change the line.
    note(`page ${new URL(url).pathname}`);
    const { body } = await send(phone, url, { method: 'GET', headers: [] });
    const [, link = ''] = /href="(brightmoor:[^"]*)"/.exec((await body).toString()) ?? [];
    // The link stands in HTML, where `&` is escaped: `brightmoor:x?a=1&amp;b=2` becomes
    // `brightmoor:x?a=1&b=2`. A page without such a link gives an empty string.
    return link.replaceAll('&amp;', '&').replaceAll('&#38;', '&');
  };

  // Worked out anew for each call: `undetermined` gives not granted but may ask again, `denied`
  // gives neither, and `granted` can't ask again.
  const pushPermission = () => {
    const granted = phone.push === 'granted';
    return {
      status: phone.push,
      granted,
      canAskAgain: phone.push === 'undetermined',
      expires: 'never',
      ...(isIos && { ios: { allowsAlert: granted, allowsBadge: granted, allowsSound: granted } }),
    };
  };

  const getPictureSize = async (url: string) => {
    const { body } = await send(phone, url, { method: 'GET', headers: [] });
    const { autoOrient } = await readPicture(await body);
    // `autoOrient` holds the size after the picture's own rotation mark is applied: 1600 by 1200
    // stored with a quarter turn counts as 1200 by 1600. iOS hands over a pair, Android an object
    // with names.
    return isIos ? [autoOrient.width, autoOrient.height] : autoOrient;
  };

  // Both platforms' dialogs end here. `buttons` maps the key that the app's JavaScript expects
  // back to the label on the screen. With `{ 0: 'No', 1: 'Yes' }`, `press('Yes')` calls
  // `answer('1')`.
  const openAlert = (
    { title, message }: { title?: string; message?: string },
    buttons: Record<string, string>,
    answer: (key: string) => void,
  ) => {
    const alert = {
      title,
      message,
      buttons: Object.values(buttons),
      press(button: string) {
        // Searches by label, so of two buttons with the same label the first one is pressed.
        const key = Object.keys(buttons).find((each) => buttons[each] === button);
        if (key === undefined) throw new Error(`${button} is none of ${Object.values(buttons)}`);
        // The alert leaves the list before the answer is given, because the answer may open the
        // next alert at once.
        phone.alerts.splice(phone.alerts.indexOf(alert), 1);
        answer(key);
      },
    };
    phone.alerts.push(alert);
  };

  const expo: Record<string, object | undefined> = {
    ExpoFetchModule: fetchModule(phone),
    ExpoSQLite: sqliteModule(phone),
    ExpoMediaLibraryNext: mediaLibraryModule(phone),
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key: string) => {
        await phone.alive();
        return phone.secrets.get(key) ?? null;
      },
      // The value comes before the key here, the other way round from `secrets.set`.
      setValueWithKeyAsync: async (value: string, key: string) => {
        await phone.alive();
        phone.secrets.set(key, value);
      },
      deleteValueWithKeyAsync: async (key: string) => {
        await phone.alive();
        phone.secrets.delete(key);
      },
    },
    ExpoSplashScreen: {
      preventAutoHideAsync: async () => note('splash.keep'),
      hide: () => note('splash.hide'),
      hideAsync: async () => note('splash.hide'),
      setOptions() {},
    },
    // iPhones keep the carrier to themselves.
    ExpoCellular: {
      getIsoCountryCodeAsync: async () => (isIos ? null : phone.country.toLowerCase()),
    },
    ExpoApplication: {
      nativeApplicationVersion: '5.4.0',
      nativeBuildVersion: '1',
      androidId: '0123456789abcdef',
      getIosIdForVendorAsync: async () => '68753A44-4D6F-1226-9C60-0050E4C00067',
    },
    ExpoStoreReview: { isAvailableAsync: async () => true, requestReview: async () => {} },
    ExpoDevice: {
      manufacturer: isIos ? 'Apple' : 'Google',
      modelName: isIos ? 'iPhone 17' : 'Pixel 10',
      osName: isIos ? 'iOS' : 'Android',
      osVersion: isIos ? '26.2' : '16',
      platformApiLevel: isIos ? null : 36,
      deviceType: 1,
      totalMemory: 8e9,
      isDevice: true,
    },
    ExpoNotificationPermissionsModule: {
      getPermissionsAsync: async () => pushPermission(),
      requestPermissionsAsync: async () => {
        note('push.ask');
        // Only the first request decides, by `allowsPush`. Once the state is `granted` or
        // `denied`, asking again is logged but changes nothing.
        if (phone.push === 'undetermined') phone.push = phone.allowsPush ? 'granted' : 'denied';
        return pushPermission();
      },
    },
    ExpoNotificationsEmitter: {
      getLastNotificationResponse: () => null,
      clearLastNotificationResponse() {},
    },
    ExpoPushTokenManager: { getDevicePushTokenAsync: async () => 'push-token' },
    ExpoNotificationScheduler: {
      scheduleNotificationAsync: async (id: string, { title }: { title: string }) => {
        note(`notification ${title}`);
        return id;
      },
    },
    ExpoNotificationChannelManager: { getNotificationChannelsAsync: async () => [] },
    ExpoWebBrowser: {
      // Waits for the page and returns its link as the result, whereas `openBrowserAsync` returns
      // at once and the link reaches the app later through its link listeners.
      openAuthSessionAsync: async (url: string) => ({ type: 'success', url: await agree(url) }),
      openBrowserAsync: async (url: string) => {
        note(`open ${url}`);
        // Without a connection the browser says so itself.
        agree(url).then(
          (link) => link && phone.sendLink(link),
          () => {},
        );
        return { type: 'opened' };
      },
    },
    // It would mean the maker's own sample app.
    ExpoGo: undefined,
  };

  const reactNative: Record<string, object> = {
    AlertManager: {
      alertWithArgs: (
        args: { title: string; buttons: Record<string, string>[] },
        answer: (key: string, text: string) => void,
      ) => {
        // The buttons come as a list of objects with one key each: `[{ 0: 'No' }, { 1: 'Yes' }]`
        // is merged into `{ 0: 'No', 1: 'Yes' }`. An alert without buttons gets a single OK, so
        // that it can still be pressed away.
        const buttons = args.buttons.length > 0 ? args.buttons : [{ 0: 'OK' }];
        openAlert(args, Object.assign({}, ...buttons), (key) => answer(key, ''));
      },
    },
    DialogManagerAndroid: {
      // The button constants have to equal the names of `showAlert`'s arguments, because
      // `openAlert` gives such a name back as the key.
      getConstants: () => ({
        buttonClicked: 'buttonClicked',
        dismissed: 'dismissed',
        buttonPositive: 'buttonPositive',
        buttonNegative: 'buttonNegative',
        buttonNeutral: 'buttonNeutral',
      }),
      showAlert: (
        { title, message, cancelable: _, ...buttons }: Record<string, string>,
        _onError: unknown,
        answer: (action: string, key: string) => void,
      ) => openAlert({ title, message }, buttons, (key) => answer('buttonClicked', key)),
    },
    ImageLoader: { getSize: getPictureSize, prefetchImage: async () => true },
    RNCWebViewModule: { isFileUploadSupported: async () => true },
    RNCNetInfo: {
      configure() {},
      // Read at each call. `addListener` reports nothing, so a change of `isOnline` shows when the
      // app asks again.
      getCurrentState: async () => ({
        type: phone.isOnline ? 'wifi' : 'none',
        isConnected: phone.isOnline,
        isInternetReachable: null,
        details: { isConnectionExpensive: false },
      }),
      addListener() {},
      removeListeners() {},
    },
    CookieManager: {
      setCookie: async (url: string, { name, value }: { name: string; value: string }) => {
        // The same jar for each host that `send` uses, so a cookie set here goes out with the next
        // request that carries the phone's cookies.
        const { hostname } = new URL(url);
        const jar = phone.cookies.get(hostname) ?? new Map<string, string>();
        phone.cookies.set(hostname, jar.set(name, value));
        return true;
      },
    },
  };
  return { expo, reactNative };
}
