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
import { crashReports } from '../platform/crashReports';
import { cartGet } from '../services/cart/cartGet';
import { getConfig } from '../services/configuration/backendConfig';
import { getRealtimeConfigValue } from '../services/configuration/getRealtimeConfigValue';
import { prefetchRemoteConfigs } from '../services/configuration/prefetchRemoteConfigs';
import { refreshAbTestFlags } from '../services/configuration/refreshAbTestFlags';
import { draftWatcher } from '../services/design/saving/draftWatcher';
import { sendDrafts } from '../services/design/saving/sendDrafts';
import { refreshSupportedCountries } from '../services/global/refreshSupportedCountries';
import { logout } from '../services/login/logout';
import { registerGuest } from '../services/login/registerGuest';
import { registerGuestLater } from '../services/login/registerGuestLater';
import { readToken } from '../services/login/tokens';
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

/** Asked for at once, while the stored state comes back. */
const enabledCountries = getRealtimeConfigValue('enabled_countries', '');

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
export async function persistCallback(store: AppStore) {
  await initLocale(() => enabledCountries).catch(crashReports.captureError);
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
  if (getConfig().length > 0) return;
  dispatch(prefetchRemoteConfigs());
  dispatch(refreshSupportedCountries());
  dispatch(cartGet(false));
}

async function ensureLogin(store: AppStore) {
  const { user, guest } = store.getState();
  const token = await readToken('accessToken', user.user.customerId ?? guest.user.customerId);
  if (token) return;
  // A store that could not be read says nothing about the login, and a logout clears the drafts.
  if (token !== undefined) await logout().catch(() => {});
  await registerGuest().catch(() => {
    registerGuestLater();
  });
}

async function startUp(store: AppStore) {
  const { dispatch } = store;
  // Before any screen can change a design: the login may take long.
  draftWatcher(startAppListening);
  store.isReadyResolve();
  dispatch(setStoreIsLoaded(true));
  dispatch(setIsPersistentLoaded(true));

  await ensureLogin(store);
  await dispatch(refreshSupportedCountries());

  dispatch(cartRelogin());
  dispatch(cartGet(false));
  dispatch(refreshAbTestFlags(true));
  dispatch(cleanUpOnStart());
  rootWatcher(startAppListening);
  dispatch(sendDrafts(true));
  startAppListening({ predicate: cameOnline, effect: catchUp });
  startUploadWatcher(store);
}
