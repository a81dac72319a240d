import {
  getAvailableCountry,
  getCountryFromSIM,
  getLocaleOfDevice,
  initLocale,
  setLocaleCountry,
  setLocaleLanguage,
} from '../localisation/locale';
import { loadTranslationTables } from '../localisation/resolveTranslationTable';
import { appState } from '../platform/appState';
import { crashReports } from '../platform/crashReports';
import { EVERYWHERE, untilThere } from '../services/api/untilThere';
import { cartGet } from '../services/cart/cartGet';
import { loadCart } from '../services/cart/loadCart';
import {
  readEnabledCountries,
  renewEnabledCountries,
} from '../services/configuration/enabledCountries';
import { prefetchRemoteConfigs } from '../services/configuration/prefetchRemoteConfigs';
import { takeWorkUp } from '../services/design/saving/customerWork';
import { draftWatcher } from '../services/design/saving/draftWatcher';
import { sendDrafts } from '../services/design/saving/sendDrafts';
import { followShopOfOtherTabs } from '../services/global/changeShop';
import { refreshSupportedCountries } from '../services/global/refreshSupportedCountries';
import { ensureLogin, removeOrphanedTokens } from '../services/login/ensureLogin';
import { resumeLogout } from '../services/login/logout';
import { resumePayment } from '../services/payment/completePurchase';
import { followBasketOfOtherTabs } from '../services/payment/followBasketOfOtherTabs';
import { takeGuestPhotos } from '../services/photoSources/device/keepPhotosOfCustomers';
import { refreshPrices } from '../services/prices/forgetPrices';
import { forgetUnusedUploads } from '../services/upload/forgetUnusedUploads';
import { startUploadWatcher } from '../services/upload/startUploadWatcher';
import { cleanUpOnStart } from '../state/backgroundUpload';
import { cartRelogin } from '../state/cart';
import type { AppStore } from '../state/createStore';
import { actionGlobalSetData, setStoreIsLoaded } from '../state/global';
import { setIsPersistentLoaded } from '../state/globalTemporary';
import { startAppListening } from '../state/listeners';
import type { RootState } from '../state/types';
import { rootWatcher } from './rootWatcher';

const START_DELAY = 100;

/** The customer's own choice, else the country of the SIM card with one of its languages. */
async function chooseCountryAndLanguage({ getState }: AppStore) {
  const { country, language } = getState().global;
  if (country && language) return { country: getAvailableCountry(country), language };

  const detected = getAvailableCountry(await getCountryFromSIM());
  return { country: detected, language: getLocaleOfDevice(detected) };
}

/**
 * Runs once the stored state is back. Whatever fails on the way, the app starts. What the first screen
 * doesn't need waits until that stands.
 */
export async function persistCallback(
  store: AppStore,
  isRestored = true,
  firstScreen = Promise.resolve(),
) {
  // At once: a payment that was under way in another tab may end any moment.
  store.dispatch(followBasketOfOtherTabs());
  await resumeLogout().catch(crashReports.captureError);
  // Before anything is asked in their name. Where the stored state can't be read, they may be right.
  if (isRestored) await removeOrphanedTokens(store);
  await initLocale(readEnabledCountries).catch(crashReports.captureError);
  renewEnabledCountries();
  const { country, language } = await chooseCountryAndLanguage(store);
  await loadTranslationTables(language);
  setLocaleLanguage(language);
  setLocaleCountry(country);
  store.dispatch(actionGlobalSetData({ country, language }));
  setTimeout(() => startUp(store, firstScreen), START_DELAY);
  // Only now: what it fetches is the country's own, and some of it is kept for the whole run.
  store.dispatch(prefetchRemoteConfigs(firstScreen));
}

const cameOnline = (_action: unknown, { offline }: RootState, before: RootState) =>
  offline.online && !before.offline.online;

async function startUp(store: AppStore, firstScreen: Promise<void>) {
  const { dispatch } = store;
  dispatch(cartRelogin());
  // Before any screen can change or buy a design: the login may take long.
  draftWatcher(startAppListening);
  rootWatcher(startAppListening);
  store.isReadyResolve();
  // Before the first screen is drawn, so that the basket is on its way meanwhile.
  const login = ensureLogin(store);
  dispatch(setStoreIsLoaded(true));
  dispatch(setIsPersistentLoaded(true));

  await login;
  dispatch(loadCart());
  await firstScreen;
  untilThere(() => dispatch(refreshSupportedCountries()), EVERYWHERE);
  dispatch(cleanUpOnStart());
  dispatch(forgetUnusedUploads());
  dispatch(takeWorkUp()).catch(crashReports.captureError);
  dispatch(takeGuestPhotos()).catch(() => {});
  dispatch(followShopOfOtherTabs());
  startAppListening({ predicate: cameOnline, effect: () => void dispatch(cartGet(false)) });
  // Something may have been ordered on another phone.
  appState.onReturn(() => dispatch(cartGet()));
  appState.onReturn(() => dispatch(refreshPrices()));
  // What was changed before may not have left: phones stop an app that is out of sight.
  appState.onReturn(() => dispatch(sendDrafts(true)));
  dispatch(resumePayment()).catch(crashReports.captureError);
  startAppListening({ predicate: cameOnline, effect: () => dispatch(resumePayment()) });
  startUploadWatcher(store);
}
