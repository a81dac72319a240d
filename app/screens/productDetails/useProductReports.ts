import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { useLatest } from '../../helpers/useLatest';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { showGallery } from '../../services/catalogue/pixlee';
import { trackProductView } from '../../services/marketing/marketing';
import { useDispatch } from '../../state/hooks';
import type { OpenProduct } from './readProduct';
import { trackPricedView } from './trackPricedView';
import type { SoldProduct } from './useSoldProduct';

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
      dispatch(showGallery(encPublicDesignId));
    }, [dispatch, encPublicDesignId]),
  );

  const opened = useRef({ title, variant }).current;
  useEffect(() => {
    trackAnalyticsEvent(AnalyticsEvent.PRODUCT_PAGE, { productName: opened.title }, [
      AnalyticsProvider.FIREBASE,
    ]);
    if (!opened.variant) return;
    const { sku, categoryId: soldIn } = opened.variant as { sku?: string; categoryId?: number };
    trackProductView({ sku, categoryId: soldIn }, false);
  }, [opened]);

  const view = { title: opened.title, categoryId, encPublicDesignId, currency, price: price?.p };
  const latestView = useLatest(view);
  const isPriced = price !== undefined;
  useEffect(() => {
    const { price: amount, ...seen } = latestView.current;
    if (isPriced && isPlain && productId && amount) {
      trackPricedView({ ...seen, productId, price: amount });
    }
  }, [isPriced, isPlain, productId]);
}
