/*
 * Shows a family of designs as one card and opens its page on press. The first design stands for
 * the family: it supplies the price, the identity and the category, while the others travel along
 * in the route. The prices already loaded go with them, so the next page has something to start
 * from. What the card displays depends partly on the page around it and partly on the design
 * itself.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { type CardDesign, DesignFamilyCard } from '../../../components/catalogue/DesignFamilyCard';
import { getCountry } from '../../../localisation/locale';
import {
  isDesignNameShownForProductType,
  isPricePrefixHiddenForProductType,
  isPublicNonPersonalizedProductType,
  type ProductTypeIdLike,
} from '../../../products/productTypePredicates';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { getEndPrice, type PricesBundle } from '../../../services/catalogue/cataloguePrices';

export interface DesignFamilyListItemProps {
  /**
   * The first entry is the one priced and opened, so the order matters.
   */
  family: readonly CardDesign[];
  /** Of the page on which the list stands. */
  productTypeId?: ProductTypeIdLike;
  prices?: PricesBundle | null;
  currency: string;
  showPrices?: boolean;
  /** As many cards as the window is wide. */
  numberOnScreen: number;
  /** Leaves room for the foil on every card of the list. */
  showSpotFinish: boolean;
  categoryId: number;
  isSelectMyPhotos?: boolean;
  /** Reported when the design is opened. */
  tapEvent?: string;
  testIDPrefix: string;
}

/**
 * Memoised on shallow equality, so a parent that passes a new family array on each render makes
 * the card render again.
 */
export const DesignFamilyListItem = memo(
  ({
    family,
    productTypeId,
    prices,
    currency,
    showPrices,
    numberOnScreen,
    showSpotFinish,
    categoryId,
    isSelectMyPhotos = false,
    tapEvent,
    testIDPrefix,
  }: DesignFamilyListItemProps) => {
    const navigation = useNavigation();
    const [design] = family;
    // Comes after useNavigation, because hooks may not be skipped between renders.
    if (!design) return null;
    const { spotFinishId, trimId, posterBindingProductId } = design;
    // Foil, trim and binding are passed in because the price is for the design as it is pictured,
    // not for the bare product.
    const price = getEndPrice(prices, design.productId, {
      spotFinishId,
      trimId,
      bindingProductId: posterBindingProductId as number | undefined,
    });

    // The category of the list is kept if the design belongs to it. From a list of category 12, a
    // design in [12, 30] opens under 12; one in [30] whose own category is 30 opens under 30; one
    // without any category falls back to 12.
    const open = () => {
      if (tapEvent) trackAnalyticsEvent(tapEvent);
      // The family is readonly, so a copy goes into the route; designs and item share that one
      // array.
      const designs = [...family];
      navigation.dispatch(
        StackActions.push('ViewDesignFamily', {
          // A design of another category is headed and priced by its own.
          categoryId: design.categoryIds?.includes(categoryId)
            ? categoryId
            : Number(design.categoryId ?? categoryId),
          designId: design.designIdEncrypted ?? design.designId,
          designs,
          item: designs,
          prices,
          fromPrice: price ?? undefined,
          productTypeId: design.productTypeId,
          isSelectMyPhotos,
          isPublicNonPersonalized:
            isPublicNonPersonalizedProductType(design.productTypeId) && !!design.designId,
        }),
      );
    };

    // Taken from the type of the surrounding page, not of this design, so all cards of a list show
    // names or all show colours. The price, in contrast, is hidden card by card when it is missing
    // or zero.
    const isNamed = isDesignNameShownForProductType(productTypeId);
    return (
      <DesignFamilyCard
        designs={family}
        price={price}
        currency={currency}
        showPrices={showPrices && !!price}
        showPriceStart={getCountry() === 'DE'}
        showDesignName={isNamed}
        showColors={!isNamed}
        showSpotFinish={showSpotFinish}
        spotFinishId={spotFinishId}
        trimId={trimId}
        hidePrefix={isPricePrefixHiddenForProductType(design.productTypeId)}
        numberOnScreen={numberOnScreen}
        onPress={open}
        testID={`${testIDPrefix}.id.${design.designId}`}
      />
    );
  },
);
