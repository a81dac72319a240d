/*
 * Opens the page of a design family from a list and reports taps and sightings to analytics. Both
 * handlers go through one report function, which reads the newest props and the cart's currency
 * when it runs. This keeps goToViewFamily the same function across renders while prices and names
 * change. A family is represented by its first design throughout, so families must not be empty.
 */
import { useCallback, useRef } from 'react';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { useLatest } from '../../helpers/useLatest';
import { whenIdle } from '../../helpers/whenIdle';
import type { ScreenProps } from '../../navigation/ScreenProps';
import type { DesignFamily } from '../../products/CatalogueDesign';
import { isBirthPosterCategoryId } from '../../products/categoryIds';
import { isPublicNonPersonalizedProductType } from '../../products/productTypePredicates';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import {
  FacebookAnalyticsEvent,
  FacebookEventParameter,
  logFacebookEvents,
} from '../../services/analytics/logFacebookEvents';
import type { PricesBundle } from '../../services/catalogue/cataloguePrices';
import { getPreviews } from '../../services/catalogue/designPictures';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { onlineStateSelector } from '../../state/globalSelectors';
import { useStore } from '../../state/hooks';
import type { Finish } from './components/CategoryDesignCell';
import { logEcommerceEvent } from './logEcommerceEvent';

interface Listed {
  navigation: ScreenProps<'SelectDesignFamily'>['navigation'];
  categoryId: number;
  categoryName: string;
  /** As the reports call the category. */
  categoryAnalyticsName: string | null;
  prices: PricesBundle | null;
  isSelectMyPhotos: boolean;
}

/** The way from a list of designs to the page of one, and what is reported of them. */
export function useDesignPage(listed: Listed) {
  // The store is read at the moment of an event instead of being subscribed to, so changes of
  // state cause no render here.
  const { getState } = useStore();
  // The cards in view needn't be drawn anew when one of these changes.
  const latest = useLatest(listed);

  const report = useCallback(
    (event: string, family: DesignFamily, index: number) => {
      // Read when the report runs: one that waited for an idle moment uses the prices known by
      // then.
      const { prices, categoryAnalyticsName: category } = latest.current;
      const currency = cartCurrencySelector(getState());
      logEcommerceEvent(event, family[0]!, { index, prices, currency, category });
    },
    [getState],
  );

  const goToViewFamily = useCallback(
    (family: DesignFamily, index: number, spotFinishId: Finish, trimId: Finish) => {
      // Everything but navigation travels on as route parameters, so a field added to Listed
      // reaches the design page too.
      const { navigation, ...params } = latest.current;
      const { categoryId } = params;
      const isBirthPoster = isBirthPosterCategoryId(categoryId);
      const { BIRTH_POSTER_CATEGORY_SELECT, SELECT_CONTENT } = AnalyticsEvent;
      report(isBirthPoster ? BIRTH_POSTER_CATEGORY_SELECT : SELECT_CONTENT, family, index);
      // The tap has been reported by now. Offline it ends here, with no preloading and no
      // navigation.
      if (!onlineStateSelector(getState())) return;

      const design = family[0]!;
      const { designId, productTypeId } = design;
      const [preview] = getPreviews(design);
      // Starts fetching the picture before the page opens. A preview that isn't a string is no
      // address to preload, so it is skipped.
      if (typeof preview === 'string') PreloadableImage.preload([{ uri: preview }]);
      navigation.navigate('ViewDesignFamily', {
        ...params,
        spotFinishId: spotFinishId ?? undefined,
        trimId: trimId ?? undefined,
        designId,
        designs: family,
        position: index,
        isPublicNonPersonalized: isPublicNonPersonalizedProductType(productTypeId) && !!designId,
        productTypeId,
      });
      logFacebookEvents([FacebookAnalyticsEvent.FB_CONTENT_VIEW], {
        [FacebookEventParameter.CONTENT_TYPE]: 'product',
        [FacebookEventParameter.CONTENT_ID]: categoryId,
        [FacebookEventParameter.CURRENCY]: cartCurrencySelector(getState()),
      });
    },
    [getState, report],
  );

  /** Each design once, however often it comes into view. */
  const seen = useRef(new Set<unknown>());
  // Both ends count: 2 to 4 reports three families. last must lie within the list, or the lookup
  // throws.
  function reportSeen(families: DesignFamily[], first: number, last: number) {
    for (let index = first; index <= last; index++) {
      const { designId } = families[index]![0]!;
      // The set lives as long as the component, so a design that returns after sorting or
      // filtering isn't reported again.
      if (seen.current.has(designId)) continue;
      // Marked before the report is sent, so a second sighting during the wait doesn't queue
      // another one.
      seen.current.add(designId);
      // Several come into view at once, while the list is being scrolled.
      whenIdle(() => report(AnalyticsEvent.VIEW_SEARCH_RESULTS, families[index]!, index));
    }
  }

  return { goToViewFamily, reportSeen };
}
