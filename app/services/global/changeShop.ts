import { latestOnly } from '../../helpers/latestOnly';
import {
  getAvailableCountry,
  getAvailableCountryData,
  setLocaleCountry,
  setLocaleLanguage,
} from '../../localisation/locale';
import { loadTranslationTables } from '../../localisation/resolveTranslationTable';
import { tr } from '../../localisation/tr';
import { resetTabs } from '../../navigation/resets';
import { openOtherTabs } from '../../platform/otherTabs';
import { setCountry, setLanguage } from '../../state/global';
import { setToastParams } from '../../state/globalTemporary';
import type { AppThunk } from '../../state/types';
import { loadCart } from '../cart/loadCart';
import { prefetchRemoteConfigs } from '../configuration/prefetchRemoteConfigs';
import { refreshAccessToken } from '../login/refreshAccessToken';

interface Shop {
  country: string;
  language: string;
}

const otherTabs = openOtherTabs<Shop>('shop');
const begin = latestOnly();

/**
 * The shop of another country, or in another language, without a restart. All that the one before
 * said is forgotten (`ofShop`), and the screens that showed it begin anew.
 */
const enterShop =
  ({ country, language }: Shop, isOtherTab = false): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isLatest = begin();
    const isOtherCountry = country !== getState().global.country;
    const hasTexts = await loadTranslationTables(language);
    if (!isLatest()) return;
    if (!hasTexts) {
      // It can't be shown, and the customer stays where they are.
      const text = tr('offline.no_internet_connection');
      if (!isOtherTab) dispatch(setToastParams({ text, type: 'error' }));
      return;
    }
    setLocaleCountry(country);
    setLocaleLanguage(language);
    dispatch(setCountry(country));
    dispatch(setLanguage(language));
    resetTabs();

    if (!isOtherTab) {
      otherTabs.tell({ country, language });
      // The login of one country's shop may be unknown in the next.
      if (isOtherCountry) await refreshAccessToken().catch(() => {});
      if (!isLatest()) return;
    }
    dispatch(prefetchRemoteConfigs());
    await dispatch(loadCart(true));
  };

export function changeCountry(code: string) {
  const country = getAvailableCountry(code);
  return enterShop({ country, language: getAvailableCountryData(country).locales[0] });
}

export const changeLanguage =
  (language: string): AppThunk<Promise<void>> =>
  (dispatch, getState) =>
    dispatch(enterShop({ country: getState().global.country, language }));

/** For the whole run: a choice in another tab is one here, too. */
export const followShopOfOtherTabs = (): AppThunk => (dispatch) =>
  otherTabs.listen((shop) => dispatch(enterShop(shop, true)));
