import { delay } from '../helpers/delay';
import { SECOND } from '../helpers/timeUnits';
import {
  getAvailableCountry,
  getAvailableCountryData,
  getCountryFromSIM,
  getLocale,
  initLocale,
  setLocaleCountry,
  setLocaleLanguage,
} from '../localisation/locale';
import { loadTranslationTables } from '../localisation/resolveTranslationTable';
import { appState } from '../platform/appState';
import { crashReports } from '../platform/crashReports';
import { cartGet } from '../services/cart/cartGet';
import { getConfig } from '../services/configuration/backendConfig';
import {
  readEnabledCountries,
  renewEnabledCountries,
} from '../services/configuration/enabledCountries';
import { prefetchRemoteConfigs } from '../services/configuration/prefetchRemoteConfigs';
import { refreshAbTestFlags } from '../services/configuration/refreshAbTestFlags';
import { takeWorkUp } from '../services/design/saving/customerWork';
import { draftWatcher } from '../services/design/saving/draftWatcher';
import { followShopOfOtherTabs } from '../services/global/changeShop';
import { refreshSupportedCountries } from '../services/global/refreshSupportedCountries';
import { ensureLogin, removeOrphanedTokens } from '../services/login/ensureLogin';
import { resumePayment } from '../services/payment/completePurchase';
import { followBasketOfOtherTabs } from '../services/payment/followBasketOfOtherTabs';
import { startUploadWatcher } from '../services/upload/startUploadWatcher';
import { cleanUpOnStart } from '../state/backgroundUpload';
import { cartRelogin } from '../state/cart';
import type { AppStore } from '../state/createStore';
import { actionGlobalSetData, setStoreIsLoaded } from '../state/global';
import { setIsPersistentLoaded } from '../state/globalTemporary';
import { startAppListening } from '../state/listeners';
import type { AppDispatch, RootState } from '../state/types';
import { rootWatcher } from './rootWatcher';

const START_DELAY = 100;

/** The customer's own choice, else the country of the SIM card with one of its languages. */
async function chooseCountryAndLanguage({ getState }: AppStore) {
  const { country, language } = getState().global;
  if (country && language) return { country: getAvailableCountry(country), language };

  const detected = getAvailableCountry(await getCountryFromSIM());
  const { locales } = getAvailableCountryData(detected);
  const current = getLocale();
  return { country: detected, language: locales.includes(current) ? current : locales[0] };
}

/** Runs once the stored state is back. Whatever fails on the way, the app starts. */
export async function persistCallback(store: AppStore, isRestored = true) {
  // At once: a payment that was under way in another tab may end any moment.
  store.dispatch(followBasketOfOtherTabs());
  // Before anything is asked in their name. Where the stored state can't be read, they may be right.
  if (isRestored) await removeOrphanedTokens(store);
  await initLocale(readEnabledCountries).catch(crashReports.captureError);
  renewEnabledCountries();
  const { country, language } = await chooseCountryAndLanguage(store);
  await loadTranslationTables(language);
  setLocaleLanguage(language);
  setLocaleCountry(country);
  store.dispatch(actionGlobalSetData({ country, language }));
  setTimeout(() => startUp(store), START_DELAY);
  // Only now: what it fetches is the country's own, and some of it is kept for the whole run.
  store.dispatch(prefetchRemoteConfigs());
}

const cameOnline = (_action: unknown, { offline }: RootState, before: RootState) =>
  offline.online && !before.offline.online;

/** Fetches what a start could not fetch while the shop was away. */
function catchUp(_action: unknown, { dispatch }: { dispatch: AppDispatch }) {
  // It also tells in which currency everything is sold.
  dispatch(cartGet(false));
  if (getConfig().length > 0) return;
  dispatch(prefetchRemoteConfigs());
  dispatch(refreshSupportedCountries());
}

const CART_PAUSES = [10 * SECOND, 20 * SECOND, 40 * SECOND, 80 * SECOND];

/** Without the currency that it tells, no screen would show a price. */
async function loadCart({ dispatch, getState }: AppStore) {
  for (const pause of CART_PAUSES) {
    const { error } = await dispatch(cartGet(false));
    if (!error || getState().cart.currency) return;
    await delay(pause);
  }
}

async function startUp(store: AppStore) {
  const { dispatch } = store;
  dispatch(cartRelogin());
  // Before any screen can change or buy a design: the login may take long.
  draftWatcher(startAppListening);
  rootWatcher(startAppListening);
  store.isReadyResolve();
  dispatch(setStoreIsLoaded(true));
  dispatch(setIsPersistentLoaded(true));

  await ensureLogin(store);
  await dispatch(refreshSupportedCountries());

  loadCart(store).catch(crashReports.captureError);
  dispatch(refreshAbTestFlags());
  dispatch(cleanUpOnStart());
  dispatch(takeWorkUp()).catch(crashReports.captureError);
  dispatch(followShopOfOtherTabs());
  startAppListening({ predicate: cameOnline, effect: catchUp });
  // Something may have been ordered on another phone.
  appState.onReturn(() => dispatch(cartGet()));
  dispatch(resumePayment()).catch(crashReports.captureError);
  startAppListening({ predicate: cameOnline, effect: () => dispatch(resumePayment()) });
  startUploadWatcher(store);
}
