/*
 * Shows the frames that the design itself lists as bindings, with the name and price of the
 * current one. The prices come from the upsell list of the design's product, where they are found
 * by frame and then by quantity. A choice goes to the caller's handler if there is one; otherwise
 * it is stored in the design and then synced to the basket.
 */
import { View } from 'react-native';
import { syncPosterBindingToCart } from '../../services/design/editing/syncPosterBindingToCart';
import { getProductUpsellList } from '../../services/prices/upsellLists';
import {
  designBindingsSelector,
  orderQuantitySelector,
  posterBindingProductIdSelector,
} from '../../state/designOptionSelectors';
import * as designStructure from '../../state/designStructure';
import { useDispatch, useSelector } from '../../state/hooks';
import { usePriceAnswer } from '../usePriceAnswer';
import { FramePrice } from './FramePrice';
import { FramesList } from './FramesList';

interface FramesTrayProps {
  /**
   * Hides the name below the list, but not the price.
   */
  isCurrentFrameNameHidden?: boolean;
  /** What is only looked at so far, in place of the design's own. */
  selectedId?: number | null;
  /** Gets the choice in place of the design. */
  onSelect?: (id: number) => void;
}

export function FramesTray({ isCurrentFrameNameHidden, selectedId, onSelect }: FramesTrayProps) {
  const dispatch = useDispatch();
  const bindings = useSelector(designBindingsSelector) ?? [];
  const ownId = useSelector(posterBindingProductIdSelector);
  // A frame that is being looked at goes before the stored one. Its id may be 0 for no frame,
  // which ?? keeps, whereas || would fall back to the stored frame.
  const chosenId = selectedId ?? ownId;
  // Before a choice there is no frame, and none that has a name.
  const chosen = chosenId == null ? undefined : bindings.find(({ id }) => id === chosenId);
  const quantity = useSelector(orderQuantitySelector);
  const categoryId = useSelector(({ designStructure }) => designStructure.categoryId);
  const productId = useSelector(({ designStructure }) => Number(designStructure.productId));
  const { result } = usePriceAnswer(`${categoryId} ${productId}`, () =>
    getProductUpsellList(categoryId ?? undefined, [productId]),
  );
  // Undefined until the answer is there, and also when the chosen frame has no entry; the price
  // line then stays without a price.
  const prices = result?.[0]?.posterBindings?.find(({ id }) => id === chosenId)?.prices;

  // The sync is not passed the id, so the store must hold the choice before it starts.
  function choose(posterBindingProductId: number) {
    dispatch(designStructure.setData({ posterBindingProductId }));
    // Leaving the editor tries again.
    dispatch(syncPosterBindingToCart());
  }

  return (
    <View>
      <FramesList
        items={bindings}
        posterBindingProductId={chosenId}
        onSelect={onSelect ?? choose}
      />
      <FramePrice
        name={isCurrentFrameNameHidden ? undefined : chosen?.name}
        price={prices?.find(({ q }) => q === quantity)}
      />
    </View>
  );
}
