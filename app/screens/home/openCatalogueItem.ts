/*
 * Decides what a tap on a catalogue tile opens. The tap is reported first; then a tile without a
 * landing follows its link, a product with a single page opens directly, and the rest are sorted
 * by the landing's name into formats, designs, categories or the studio. A name that fits nowhere
 * brings the advice to update the app. The order of the checks matters, since some names stand in
 * more than one list and some ways also work offline.
 */
import { tr } from '../../localisation/tr';
import { NavigationService } from '../../navigation/NavigationService';
import { BMAlert } from '../../platform/alert';
import { isNetworkFailure } from '../../platform/http/isNetworkFailure';
import { links } from '../../platform/links';
import type { AppLanding } from '../../products/AppLanding';
import { SORT_BY_RELEVANCE } from '../../products/CategorySortBy';
import * as names from '../../products/contentProductNames';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { loadAppLandingProductPage, setAppLanding } from '../../services/catalogue/appLanding';
import { getLimitedDesignList } from '../../services/catalogue/categoryData';
import { openContentLink } from '../../services/links/openContentLink';
import type { CreateRowItem } from '../../state/contentfulCreate';
import { storeUrlSelector } from '../../state/forceAppUpdate';
import { onlineStateSelector } from '../../state/globalSelectors';
import type { AppThunk } from '../../state/types';
import { reportCatalogueItem } from './reportCatalogueItem';

/**
 * Called without its class from here on, so it must not depend on `this`.
 */
const { navigate } = NavigationService;

/**
 * Gives a test for membership that ignores case: with 'Mugs' in the list, 'mugs' and 'MUGS' pass
 * too.
 */
const inAnyCase = (list: readonly string[]) => {
  const known = new Set(list.map((name) => name.toLowerCase()));
  return (name: string) => known.has(name.toLowerCase());
};

/** Have one product, and go straight to it. */
const isDirect = inAnyCase([
  names.PRODUCT_TYPE_MUGS,
  names.PRODUCT_TYPE_WALLPAPER,
  names.PRODUCT_TYPE_PHONE_CASES,
]);

/** Begin with the choice of a format. These names count in their own spelling only. */
const formatFirst = new Set<string | undefined>([
  names.PRODUCT_TYPE_CANVAS,
  names.PRODUCT_TYPE_PHOTOBOOKS,
  names.PRODUCT_TYPE_MUGS,
  names.PRODUCT_TYPE_METALLIC_PRINT,
  names.PRODUCT_TYPE_ACRYLIC_PRINT,
  names.PRODUCT_TYPE_NEW_POSTERS,
  names.PRODUCT_TYPE_ACRYLIC_PRINT_WALL_ART,
  names.PRODUCT_TYPE_METALLIC_PRINT_WALL_ART,
  names.PRODUCT_TYPE_CANVAS_PRINT_WALL_ART,
  names.PRODUCT_TYPE_FOAM_PRINT,
  names.PRODUCT_TYPE_WOOD_PRINT,
]);

const hasCategories = inAnyCase([
  names.PRODUCT_TYPE_CARDS,
  names.PRODUCT_TYPE_CALENDARS,
  names.PRODUCT_TYPE_POSTERS,
  names.PRODUCT_TYPE_MATTEL,
  names.PRODUCT_TYPE_STICKERS,
  names.PRODUCT_TYPE_BIRTH_POSTERS,
  names.PRODUCT_TYPE_KIDS_ACTIVITES,
  names.PRODUCT_TYPE_NOTEBOOKS,
  names.PRODUCT_TYPE_FRAMES,
  names.PRODUCT_TYPE_BOOKS,
  names.PRODUCT_TYPE_POSTERS_DESIGN,
  names.PRODUCT_TYPE_APPAREL,
  names.PRODUCT_TYPE_APPAREL_DESIGN,
  names.PRODUCT_TYPE_POSTERS_WALL_ART,
  names.PRODUCT_TYPE_APPAREL_DESIGN_ABSTRACT,
]);

const isStudio = inAnyCase(names.STUDIO_SELECTION_PRODUCT_TYPES);

const isEmpty = (record: object | null | undefined) => Object.keys(record ?? {}).length === 0;

/**
 * Exactly one item, with its page either included or still to be loaded. With two items there is a
 * choice to make, so the direct way is closed.
 */
function hasOneProductPage({ productItems }: AppLanding) {
  const { productPage, productPageLazy } = productItems?.[0]?.appReference ?? {};
  return productItems?.length === 1 && Boolean(productPage ?? productPageLazy);
}

const askForUpdate = (): AppThunk => (_dispatch, getState) => {
  // Read when the alert is built, not when its button is pressed. Without an address the button
  // opens nothing.
  const storePage = storeUrlSelector(getState());
  BMAlert(tr('update_app_title'), tr('update_app_desscription'), [
    { text: tr('common.cancel'), style: 'cancel' },
    {
      text: tr('update.button'),
      onPress: () => {
        // Nobody awaits a button's handler, so a failure to open the store page is swallowed here.
        if (storePage) links.open(storePage).catch(() => {});
      },
    },
  ]);
};

export const openCatalogueItem =
  (item: CreateRowItem): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { badgeColor, voucher, referenceDeepLink } = item;
    // An empty object means the same as no landing; passing it on would end at the update alert
    // instead of the link.
    const landing = isEmpty(item.referenceAppLanding) ? null : item.referenceAppLanding;
    // `||` rather than `??`, so an empty landing name gives way to the tile's name too.
    const name = landing?.name || item.name || '';
    reportCatalogueItem(name);

    if (!landing) {
      if (referenceDeepLink?.link) await openContentLink(referenceDeepLink.link);
      return;
    }
    // Comes before the formats because mugs are in both lists: one page opens the product,
    // anything else goes on to 'SelectFormat'.
    if (isDirect(name) && hasOneProductPage(landing)) {
      try {
        const product = await dispatch(loadAppLandingProductPage(landing));
        // The tile's voucher goes along, as the loaded product doesn't stand in for it. If no
        // product comes back, nothing opens.
        if (product) navigate('ProductDetails', { ...product, voucher });
      } catch (failure) {
        // The failure itself tells whether the connection was the cause; the online state isn't
        // asked on this way.
        const isOffline = isNetworkFailure(failure);
        BMAlert(
          tr(isOffline ? 'offline.no_internet_connection' : 'crosssell.error_alert.description'),
        );
      }
      return;
    }

    // Dispatched before any of the screens below opens, and also when the tap ends in an alert.
    // Direct products have returned by now.
    dispatch(setAppLanding(landing));
    const productName = landing.name ?? '';
    const categoryId = landing.productItems?.[0]?.reference?.categoryId;
    // Ahead of the connection check, so the choice of a format opens offline too.
    if (formatFirst.has(productName)) {
      navigate('SelectFormat', { isSelectMyPhotos: false, productName });
    } else if (!onlineStateSelector(getState())) {
      BMAlert(tr('offline.no_internet_connection'));
    } else if (productName === names.PRODUCT_TYPE_DIRECT_CARDS && categoryId) {
      // A failed load gives an empty list, and the screen opens all the same.
      const designs = await getLimitedDesignList(categoryId, SORT_BY_RELEVANCE).catch(() => []);
      navigate('SelectDesignFamily', { categoryId, designs, isSelectMyPhotos: false });
    } else if (hasCategories(productName)) {
      navigate('SelectCategory', {
        productColor: badgeColor,
        productType: productName,
        isSelectMyPhotos: false,
        voucher,
      });
    } else if (isStudio(productName)) {
      // A second event besides the one reported for the name, sent to one provider only.
      trackAnalyticsEvent(AnalyticsEvent.STUDIO_SELECTION, {}, [AnalyticsProvider.FIREBASE]);
      navigate('StudioSelection');
    } else {
      dispatch(askForUpdate());
    }
  };
