import { cacheGet } from '../../cache/expiringCache';
import { HOUR } from '../../cache/timeUnits';
import { getLocale } from '../../localisation/locale';
import * as translations from '../../state/translations';
import { isTranslationsLoading, setTranslations } from '../../state/translations';
import type { AppThunk } from '../../state/types';
import { postShopData } from '../api/shopData';

/** The texts that the shop may change at any time. */
export const BackendTranslationsKeys = ['covid_arrive_message'];

interface BackendTranslations {
  translations: { key: string; value: string }[];
}

export const getTranslations = (body: { keys: string[] }) =>
  postShopData<BackendTranslations>('translationsGet', body);

/** When the shop does not answer, the texts stay as they are. */
export const fetchBackendTranslations =
  (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    if (isTranslationsLoading(getState())) return;
    dispatch(translations.setIsLoading(true));
    try {
      const { translations } = await cacheGet(`translations-${getLocale()}-live`, HOUR, () =>
        getTranslations({ keys: BackendTranslationsKeys }),
      );
      dispatch(
        setTranslations(Object.fromEntries(translations.map(({ key, value }) => [key, value]))),
      );
    } catch {
      // Fetched again at the next start or change of country.
    } finally {
      dispatch(translations.setIsLoading(false));
    }
  };
