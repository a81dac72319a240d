import { getCategoryIds } from '../../products/categoriesOfLanding';
import { flattenRowItems } from '../../state/contentfulCreate';
import type { AppThunk } from '../../state/types';
import { preloadCategories } from '../catalogue/categoryData';
import { refreshContentfulCreate } from '../catalogue/contentfulCreate';
import { whenSignedIn } from '../login/whenSignedIn';
import { fetchBmPlusDetails } from '../membership/fetchBmPlusDetails';
import {
  getAcrylicPrints,
  getCanvasPaperFormats,
  getCustomPostersPaperFormats,
  getLayflat,
  getMetallicPrints,
  getMugPaperFormats,
  getPhotobookPaperFormats,
} from '../paperFormats/getPaperFormat';
import { fetchProductTypes } from '../products/fetchProductTypes';
import { studioGetPageRequest } from '../studio/studioRequests';
import { doDefaultVoucherCode } from '../studio/studioVoucher';
import { initAbTests } from './abTests';
import { fetchConfig, fetchConfigV2 } from './backendConfig';
import { isCountryEnabledInRealtimeConfig } from './isCountryEnabledInRealtimeConfig';
import { refreshAbTestFlags } from './refreshAbTestFlags';

const PREFETCHED_ITEMS = ['all cards', 'calendars'];

const paperFormats = [
  getCanvasPaperFormats,
  getMugPaperFormats,
  getPhotobookPaperFormats,
  getCustomPostersPaperFormats,
  getAcrylicPrints,
  getMetallicPrints,
  getLayflat,
];

const prefetchCardsAndCalendars = (): AppThunk<Promise<void>> => async (_dispatch, getState) => {
  const isEnabled = await isCountryEnabledInRealtimeConfig(
    'is_cards_calendars_prefetch_enabled',
    false,
  );
  if (!isEnabled) return;
  const landings = flattenRowItems(getState().contentfulCreate.rows)
    .filter(({ name }) => PREFETCHED_ITEMS.some((start) => name?.toLowerCase().startsWith(start)))
    .map(({ referenceAppLanding }) => referenceAppLanding?.productItems);
  await preloadCategories(landings.flatMap(getCategoryIds));
};

const prefetchContent = (): AppThunk<Promise<void>> => async (dispatch) => {
  await dispatch(refreshContentfulCreate(true));
  await whenSignedIn();
  dispatch(fetchBmPlusDetails());
  await dispatch(doDefaultVoucherCode());
  await studioGetPageRequest(true);
  await dispatch(prefetchCardsAndCalendars());
};

/**
 * Fetches all that the shop may change without a new version of the app: at each start and after a
 * change of country. Waits for nothing; what fails is asked for again when it is needed.
 */
export const prefetchRemoteConfigs = (): AppThunk => (dispatch) => {
  dispatch(fetchProductTypes());
  initAbTests();
  fetchConfig();
  fetchConfigV2();
  for (const fetchFormats of paperFormats) fetchFormats().catch(() => {});
  dispatch(prefetchContent()).catch(() => {});
  dispatch(refreshAbTestFlags());
};
