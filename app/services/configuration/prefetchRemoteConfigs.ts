/*
 * Starts the requests for changeable shop data in order of urgency. The home content is asked for
 * at once, and its promise is handed on to a chain that needs the result. After the first screen,
 * independent requests start side by side, while that chain goes step by step: content, sign-in,
 * voucher, studio page, then cards and calendars. Most requests are wrapped in `untilThere`, whose
 * false answer ends the chain.
 */
import { getCategoryIds } from '../../products/categoriesOfLanding';
import { PaperFormatProductType } from '../../products/paperFormats';
import { flattenRowItems } from '../../state/contentfulCreate';
import type { AppThunk } from '../../state/types';
import { untilThere } from '../api/untilThere';
import { preloadCategories } from '../catalogue/categoryData';
import { refreshContentfulCreate } from '../catalogue/contentfulCreate';
import { whenSignedIn } from '../login/whenSignedIn';
import { fetchBmPlusDetails } from '../membership/fetchBmPlusDetails';
import { refreshPaperFormats } from '../paperFormats/getPaperFormat';
import { fetchProductTypes } from '../products/fetchProductTypes';
import { refreshStudioPage } from '../studio/studioRequests';
import { doDefaultVoucherCode } from '../studio/studioVoucher';
import { fetchConfigV2 } from './backendConfig';
import { isCountryEnabledInRealtimeConfig } from './isCountryEnabledInRealtimeConfig';
import { refreshAbTestFlags } from './refreshAbTestFlags';

/**
 * Compared with the start of the lower-cased name, so these must be in lower case themselves: "All
 * Cards for you" matches "all cards".
 */
const PREFETCHED_ITEMS = ['all cards', 'calendars'];

const { CANVAS, MUGS, FLIPBOOKS, CUSTOM_POSTER, ACRYLIC_PRINTS, METALLIC_PRINTS, LAYFLAT } =
  PaperFormatProductType;
const formatFamilies = [
  CANVAS,
  MUGS,
  FLIPBOOKS,
  CUSTOM_POSTER,
  ACRYLIC_PRINTS,
  METALLIC_PRINTS,
  LAYFLAT,
];

const prefetchCardsAndCalendars = (): AppThunk<Promise<void>> => async (_dispatch, getState) => {
  // The false turns off the hour-long cache, so the switch is read anew.
  const isEnabled = await isCountryEnabledInRealtimeConfig(
    'is_cards_calendars_prefetch_enabled',
    false,
  );
  if (!isEnabled) return;
  // Takes the rows from the state, so the home content must have been loaded before; with no rows
  // there are no categories to preload.
  const landings = flattenRowItems(getState().contentfulCreate.rows)
    .filter(({ name }) => PREFETCHED_ITEMS.some((start) => name?.toLowerCase().startsWith(start)))
    .map(({ referenceAppLanding }) => referenceAppLanding?.productItems);
  await preloadCategories(landings.flatMap(getCategoryIds));
};

const prefetchRest =
  (content: Promise<boolean>): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (!(await content)) return;
    await whenSignedIn();
    // Not awaited, so that slow membership details don't hold up the voucher and what follows it.
    untilThere((isAgain) => dispatch(fetchBmPlusDetails(isAgain)));
    if (!(await untilThere(() => dispatch(doDefaultVoucherCode())))) return;
    if (!(await untilThere(refreshStudioPage))) return;
    await dispatch(prefetchCardsAndCalendars());
  };

/**
 * Asks for all that the shop may change without a new version of the app, at each start and after a
 * change of country, until it is there. At a start all but what home shows waits for the first screen.
 */
export const prefetchRemoteConfigs =
  (firstScreen = Promise.resolve()): AppThunk =>
  (dispatch) => {
    // Begins before the first screen is there; the chain later waits for this same promise instead
    // of asking twice.
    const content = untilThere(() => dispatch(refreshContentfulCreate(true)));
    // Without an argument the promise is already resolved, so the rest follows almost at once.
    firstScreen.then(() => {
      untilThere(() => dispatch(fetchProductTypes()));
      untilThere(() => dispatch(refreshAbTestFlags()));
      untilThere(fetchConfigV2);
      for (const family of formatFamilies) untilThere(() => refreshPaperFormats(family));
      dispatch(prefetchRest(content)).catch(() => {});
    });
  };
