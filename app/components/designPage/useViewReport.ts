/*
 * Sends two kinds of analytics from one page. The page event goes out on mounting with the design
 * first opened, while the content view follows for each design whose price row and product are
 * known. Both memories live in refs, so they last as long as the mounted component and changing
 * them causes no render.
 */
import { useEffect, useRef } from 'react';
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { trackDesignContentView } from '../../services/catalogue/trackDesignContentView';
import { favouriteAnalyticsProductId } from '../../services/favourites/triggerFavourite';
import { trackProductView } from '../../services/marketing/marketing';
import type { DesignPage } from './useDesignPage';

interface From {
  /** In the list that the design was chosen from. */
  position?: number;
  categoryAnalyticsName?: string | null;
}

/** Tells analytics what is looked at: each design once, as soon as its price is there. */
export function useViewReport(
  { categoryId, design, prices, productId, currency, row }: DesignPage,
  { position = 0, categoryAnalyticsName }: From = {},
) {
  // Keeps the first id for good, so switching to another design does not send the page event
  // again.
  const opened = useRef(design.designId).current;
  const reported = useRef(new Set<unknown>());
  const { designId } = design;
  useEffect(() => {
    const { PRODUCT_PAGE } = AnalyticsEvent;
    trackAnalyticsEvent(PRODUCT_PAGE, { designId: opened }, [AnalyticsProvider.FIREBASE]);
  }, [opened]);
  useEffect(() => {
    // Leaving early does not mark the design, so a later run can still report it when its price
    // arrives.
    if (reported.current.has(designId) || !row || !productId) return;
    // Marked before sending, so later changes of prices, currency or position do not report the
    // same design twice.
    reported.current.add(designId);
    const { VIEW_CONTENT } = AnalyticsEvent;
    const viewed = { ...design, productId } as CatalogueDesign;
    trackDesignContentView(VIEW_CONTENT, viewed, prices, currency, position, categoryAnalyticsName);
    const sku = favouriteAnalyticsProductId(String(designId));
    if (categoryId) trackProductView({ sku, categoryId }, false);
  }, [
    row,
    productId,
    design,
    designId,
    prices,
    currency,
    position,
    categoryId,
    categoryAnalyticsName,
  ]);
}
