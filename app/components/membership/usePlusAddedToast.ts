import { useCallback } from 'react';
import { tr } from '../../localisation/tr';
import { getRouteNameForTab } from '../../navigation/NavigationService';
import { useToast } from '../../state/useToast';

/** Says that the membership is in the basket, to those who don't look at it. */
export function usePlusAddedToast() {
  const { showToast } = useToast();
  return useCallback(() => {
    if (getRouteNameForTab() === 'Basket') return;
    showToast({
      type: 'plus-added',
      text: tr('bm_plus_toast_added_to_cart'),
      dismissable: true,
      position: 'top',
    });
  }, [showToast]);
}
