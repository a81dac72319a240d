/*
 * Reports views of the product page to analytics, marketing and attribution, and loads the shared
 * gallery. The opening of the page is reported once, with the title and variant of the first
 * render. A view with a price follows through trackPricedView, as soon as a plain product has both
 * an id and an amount.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { useLatest } from '../../helpers/useLatest';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import {
  DefaultListName,
  prepareBookEcommerceProperties,
} from '../../services/analytics/ecommerce';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import {
  appsFlyerEvents,
  appsFlyerTrackEvent,
} from '../../services/attribution/appsFlyerTrackEvent';
import { getCategory } from '../../services/catalogue/categories';
import { showGallery } from '../../services/catalogue/pixlee';
import { favouriteAnalyticsProductId } from '../../services/favourites/triggerFavourite';
import { trackProductView } from '../../services/marketing/marketing';
import { useDispatch } from '../../state/hooks';
import type { OpenProduct } from './readProduct';
import type { SoldProduct } from './useSoldProduct';

/**
 * Here productId and price are required: the hook below checks both before it hands them over.
 */
interface Viewed {
  productId: number;
  title: string;
  categoryId: number | undefined;
  encPublicDesignId?: string;
  price: number;
  currency: string;
}

/** Reports that somebody saw a product with its price. */
async function trackPricedView(viewed: Viewed) {
  const { productId, title, categoryId, encPublicDesignId, price, currency } = viewed;
  if (encPublicDesignId) {
    const sku = favouriteAnalyticsProductId(encPublicDesignId);
    trackProductView({ sku, categoryId }, false);
  }
  // A failed lookup is swallowed. The first event then goes out without a category name, and the
  // second one is skipped.
  const dbName = (await getCategory(categoryId).catch(() => null))?.dbName;
  trackAnalyticsEvent(
    AnalyticsEvent.VIEW_CONTENT,
    prepareBookEcommerceProperties(
      { id: productId, name: title, category: dbName ?? '', list: DefaultListName },
      0,
      price,
      currency,
    ),
    [AnalyticsProvider.FIREBASE],
  );
  // AppsFlyer hears of the view only if there are both a public design id and a category name.
  if (!encPublicDesignId || dbName === undefined) return;
  appsFlyerTrackEvent(appsFlyerEvents.CONTENT_VIEW, {
    af_price: price,
    af_content_id: '',
    af_content_type: dbName,
    af_currency: currency,
    af_quantity: '1',
  });
}

/** Tells analytics what is looked at, and asks for the photos that customers shared of it. */
export function useProductReports(
  { title, variant }: OpenProduct,
  { isPlain, productId, categoryId, format, price }: SoldProduct,
  currency: string,
) {
  const dispatch = useDispatch();
  const encPublicDesignId = format?.encPublicDesignId ?? '';
  useFocusEffect(
    useCallback(() => {
      // Runs at each focus, and again if another format brings another id while the page is in
      // view.
      dispatch(showGallery(encPublicDesignId));
    }, [dispatch, encPublicDesignId]),
  );

  // A ref keeps its first value, so choosing another variant later doesn't report the page as
  // opened again.
  const opened = useRef({ title, variant }).current;
  useEffect(() => {
    trackAnalyticsEvent(AnalyticsEvent.PRODUCT_PAGE, { productName: opened.title }, [
      AnalyticsProvider.FIREBASE,
    ]);
    if (!opened.variant) return;
    const { sku, categoryId: soldIn } = opened.variant as { sku?: string; categoryId?: number };
    trackProductView({ sku, categoryId: soldIn }, false);
  }, [opened]);

  // The title stays that of the opening, while the rest follows the current choice.
  const view = { title: opened.title, categoryId, encPublicDesignId, currency, price: price?.p };
  const latestView = useLatest(view);
  const isPriced = price !== undefined;
  useEffect(() => {
    // The amount is read from the ref and is no dependency: if a price goes from 20 to 15 without
    // being undefined in between, nothing is reported again. Another productId is. An amount of 0
    // is never reported.
    const { price: amount, ...seen } = latestView.current;
    if (isPriced && isPlain && productId && amount) {
      trackPricedView({ ...seen, productId, price: amount });
    }
  }, [isPriced, isPlain, productId]);
}
