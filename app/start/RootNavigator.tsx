/*
 * Takes the app from its start to its first screen. It draws nothing until the stored state is
 * restored, the fonts have loaded or run out of time, and the splash is hidden; then it mounts the
 * tabs or the intro, and `onShown` is handed to `whenIdle`. Beside this path, effects start
 * AppsFlyer, the detection of the country and the notification links, and keep the user id of the
 * crash reports current.
 */
import { useEffect, useRef, useState } from 'react';
import { Platform } from 'react-native';
import { shallowEqual } from 'react-redux';
import { loadFonts } from '../common/loadFonts';
import { delay } from '../helpers/delay';
import { whenIdle } from '../helpers/whenIdle';
import { crashReports } from '../platform/crashReports';
import { device } from '../platform/device';
import { links } from '../platform/links';
import { messaging } from '../platform/messaging';
import { splash } from '../platform/splash';
import { appWindow } from '../platform/window';
import { dispatch } from '../runtime';
import { detectCountryId } from '../services/global/detectCountryId';
import { appsFlyerInitDeepLinking } from '../services/links/appsFlyerInitDeepLinking';
import { appsFlyerInitSdk } from '../services/links/appsFlyerInitSdk';
import { openNotificationLink } from '../services/links/openNotificationLink';
import { updateAppVersion } from '../state/global';
import { useSelector } from '../state/hooks';
import type { RootState } from '../state/types';
import { IntroNavigator } from './IntroNavigator';
import { placeAfterReload } from './placeAfterReload';
import { TabNavigator } from './TabNavigator';
import { trackFirstOpen } from './trackFirstOpen';

/**
 * Holds more than the hook below reads: compared with `shallowEqual`, a change of any of these
 * fields gives a new object and so runs the hook's effect again.
 */
const inputsSelector = ({ global, globalTemporary, user }: RootState) => ({
  customerId: user.user?.customerId,
  user: user.user,
  seenIntro: global.seenIntro,
  isStoreLoaded: global.isStoreLoaded,
  appVersion: global.appVersion,
  language: global.language,
  isPersistentLoaded: globalTemporary.isPersistentLoaded,
  isChatOpened: globalTemporary.isChatOpened,
});

/**
 * A login marks the reports that follow it with the customer's number; from the next change of
 * the root's state on they carry the device's again.
 */
function useCrashReportUser() {
  const inputs = useSelector(inputsSelector, shallowEqual);
  const known = useRef<typeof inputs.customerId>(undefined);

  useEffect(() => {
    // True only when a number appears after none. If it goes from undefined to 7, this run sets
    // "7"; if `language` changes next, `known` already holds 7, so the device's id is set.
    const isLogin = !known.current && !!inputs.customerId;
    known.current = inputs.customerId;
    // The device's id arrives later, perhaps after a login. The cleanup clears this flag, so a
    // late answer can't overwrite the customer's number.
    let isCurrent = true;
    if (isLogin) crashReports.setUserId(String(inputs.customerId));
    else device.getUniqueId().then((id) => isCurrent && crashReports.setUserId(id));
    return () => {
      isCurrent = false;
    };
  }, [inputs]);
}

const WHITE_BACKGROUND_DELAY = 2500;
/** A phone has them at once; over a slow line, words come first and their typeface later. */
const FONTS_AT_MOST = 1000;

const isRestoredSelector = ({ global, globalTemporary }: RootState) =>
  global.isStoreLoaded && globalTemporary.isPersistentLoaded;

/** The splash until the stored state is back, then the intro, and after it the shop. */
export function RootNavigator({ onShown }: { onShown: () => void }) {
  const isRestored = useSelector(isRestoredSelector);
  const appVersion = useSelector((state) => state.global.appVersion);
  const seenIntro = useSelector((state) => state.global.seenIntro);
  const [isReady, setIsReady] = useState(false);
  // Begins with the first render, while the state is still being restored, and only once. A failed
  // load is reported and then counts as finished, so it can't stop the first screen.
  const [fonts] = useState(() =>
    Promise.race([loadFonts().catch(crashReports.captureError), delay(FONTS_AT_MOST)]),
  );
  const [before] = useState(placeAfterReload);
  // Filled after the splash is hidden, but called by the cleanup of the mount effect, which can't
  // see that later value except through a ref.
  const stopNotifications = useRef<() => void>(undefined);
  useCrashReportUser();

  useEffect(() => {
    const timer = setTimeout(() => appWindow.setWhiteBackground(), WHITE_BACKGROUND_DELAY);
    dispatch(detectCountryId());
    const { onInstallConversionDataCanceller, onAppOpenAttributionCanceller } = appsFlyerInitSdk();
    return () => {
      clearTimeout(timer);
      onInstallConversionDataCanceller();
      onAppOpenAttributionCanceller();
      stopNotifications.current?.();
    };
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a restored older version is the trigger
  useEffect(() => {
    if (isRestored) dispatch(updateAppVersion());
  }, [isRestored, appVersion]);

  useEffect(() => {
    if (!isRestored) return;
    async function showFirstScreen() {
      // The navigators mount only after `setIsReady`, so the splash is gone and the handlers of
      // links and notifications have been started by the time a first screen is drawn.
      await fonts;
      await splash.hide();
      if (Platform.OS === 'ios') links.handleDeeplinks();
      appsFlyerInitDeepLinking();
      messaging.getLaunchNotification().then(openNotificationLink);
      stopNotifications.current = messaging.onNotificationOpened(openNotificationLink);
      setIsReady(true);
      dispatch(trackFirstOpen());
    }
    showFirstScreen();
  }, [isRestored, fonts]);

  const isShown = isRestored && isReady;
  useEffect(() => (isShown ? whenIdle(onShown) : undefined), [isShown, onShown]);

  if (!isShown) return null;
  // Once `seenIntro` turns true, the intro's container goes and the tabs mount in its place. Only
  // the tabs take up the place from before a reload.
  return seenIntro ? <TabNavigator initialState={before} /> : <IntroNavigator />;
}
