import { useEffect, useState } from 'react';
import { isCountryEnabledInRealtimeConfig } from '../configuration/isCountryEnabledInRealtimeConfig';

/** The places where the membership is offered. */
export enum BasketAccountPlusMode {
  basket = 0,
  review = 1,
  learn_more = 2,
  upsell = 3,
  /** As an item of the list. */
  basket_item = 4,
  review_item = 5,
}

const SWITCHES: Partial<Record<BasketAccountPlusMode, string>> = {
  [BasketAccountPlusMode.basket]: 'is_bm_plus_basket_visible',
  [BasketAccountPlusMode.basket_item]: 'is_bm_plus_basket_visible',
  [BasketAccountPlusMode.review]: 'is_bm_plus_review_visible',
  [BasketAccountPlusMode.review_item]: 'is_bm_plus_review_visible',
};

/** Whether the customer's country has the membership in that place; false until it is known. */
export function useBmPlusModeEnabled(mode: BasketAccountPlusMode) {
  const [isEnabled, setIsEnabled] = useState(false);
  useEffect(() => {
    let isShown = true;
    const name = SWITCHES[mode];
    if (name) {
      isCountryEnabledInRealtimeConfig(name).then(
        (answer) => isShown && setIsEnabled(answer),
        () => {},
      );
    }
    return () => {
      isShown = false;
    };
  }, [mode]);
  return isEnabled;
}
