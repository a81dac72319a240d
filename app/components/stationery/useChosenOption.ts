import { useState } from 'react';
import type { RouteParams } from '../../navigation/RouteParams';
import { getStationeryOf, type StationeryType } from '../../services/cart/updateStationery';
import { findCartItemByCustomerDesignId, findCartItemByOrderItemId } from '../../state/cart';
import { useSelector } from '../../state/hooks';
import { getUpsellByEncPublicDesignId } from '../../state/upsell';

/** What the shop offers for a design, and which of it is chosen. */
export function useChosenOption(type: StationeryType, params: RouteParams['ChoosePaperType']) {
  const opened = params?.fromBasket ? params.item : undefined;
  const encPublicDesignId = useSelector(({ designStructure }) =>
    opened ? opened.encPublicDesignId : designStructure.encPublicDesignId,
  );
  const entry = useSelector(({ upsell }) =>
    getUpsellByEncPublicDesignId(upsell, encPublicDesignId),
  );
  // The same design can lie in the basket twice: what was opened from there is known by its line.
  const item = useSelector(({ cart, designStructure }) =>
    opened
      ? (findCartItemByOrderItemId(cart.carts, opened.orderItemId) ?? opened)
      : findCartItemByCustomerDesignId(cart, designStructure.customerDesignId ?? undefined),
  );

  const [initialValue] = useState(() => getStationeryOf(type, opened)?.optionValue);
  const [tapped, select] = useState(initialValue);
  const wanted = tapped ?? getStationeryOf(type, item)?.optionValue;
  const options = entry?.[type] ?? [];
  const selected = options.find(({ optionValue }) => optionValue === wanted) ?? options[0];
  return {
    encPublicDesignId,
    entry,
    options,
    selected,
    select,
    /** The line of the basket; none while the design is on its way there. */
    item,
    isChanged: selected?.optionValue !== initialValue,
  };
}
