import { trackAnalyticsEvent } from '../../../../services/analytics/trackAnalyticsEvent';
import {
  buildCrossSellEventName,
  CrossSellButtonType,
} from '../../../../services/crossSell/buildCrossSellEventName';
import { openEditorFromCrossSellItem } from '../../../../services/crossSell/crossSellItemThunks';
import {
  CrossSellAction,
  CrossSellContext,
  type CrossSellItem,
  setIsCrossSellVisible,
} from '../../../../state/crossSell';
import { useDispatch } from '../../../../state/hooks';

/** Opens a proposal in the editor, from which the way leads back to the order. */
export function usePersonalise(item: CrossSellItem) {
  const dispatch = useDispatch();
  return async () => {
    dispatch(setIsCrossSellVisible(false));
    try {
      await dispatch(
        openEditorFromCrossSellItem(item, true, {
          crossSellContext: CrossSellContext.BASKET,
          crossSellAction: CrossSellAction.ADD_TO_BASKET,
        }),
      );
      trackAnalyticsEvent(
        buildCrossSellEventName(item.productTypeId, CrossSellButtonType.PERSONALISE),
      );
    } catch {
      // The customer is back at the order.
    }
  };
}
