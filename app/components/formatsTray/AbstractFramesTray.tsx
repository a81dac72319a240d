/*
 * Shows the frames sold with the chosen variant, with the name and price of the current one. The
 * frames come from the store and their prices from one request per category, merged into a single
 * list. A choice goes to the caller's handler if there is one; otherwise it is stored in the
 * design, the frame backgrounds are refreshed and the basket is brought into line.
 */
import { View } from 'react-native';
import { mapAbstractProductProductItemsToDesignFrames } from '../../products/frameChoices';
import type { ProductTypeGroup } from '../../products/ProductType';
import { syncPosterBindingToCart } from '../../services/design/editing/syncPosterBindingToCart';
import { refreshFrameBackgrounds } from '../../services/design/variants/refreshFrameBackgrounds';
import { getPriceLists, getProductPrice } from '../../services/prices/priceLists';
import { abstractBundleGroupSelector } from '../../state/appLandingSelectors';
import {
  orderQuantitySelector,
  posterBindingProductIdSelector,
} from '../../state/designOptionSelectors';
import * as designStructure from '../../state/designStructure';
import { useDispatch, useSelector } from '../../state/hooks';
import { usePriceAnswer } from '../usePriceAnswer';
import { FramePrice } from './FramePrice';
import { FramesList } from './FramesList';

interface AbstractFramesTrayProps {
  productTypeGroup: ProductTypeGroup;
  categoryId?: number;
  /** What is only looked at so far, in place of the design's own. */
  selectedId?: number | null;
  /** Gets the choice in place of the design. */
  onSelect?: (id: number) => void;
}

/** The prices of a frame's own category. */
async function fetchPrices(
  frames: readonly { productId: number; categoryId?: unknown }[],
  usual?: number,
) {
  // Groups the products by category to ask for each category once. With usual 9, product 1 of
  // category 5, product 2 without one and product 3 of category 5 become 5: [1, 3] and 9: [2], so
  // two requests.
  const groups = new Map<number | undefined, number[]>();
  for (const { productId, categoryId } of frames) {
    // The entry for no frame has product id 0 and nothing to be priced.
    if (!productId) continue;
    // Zero and NaN both become undefined, so frames without a usable category share one group.
    const id = Number(categoryId ?? usual) || undefined;
    groups.set(id, [...(groups.get(id) ?? []), productId]);
  }
  // One failed request fails them all; a list that comes back empty-handed is merely skipped.
  const lists = await Promise.all([...groups].map(([id, products]) => getPriceLists(id, products)));
  return lists.flatMap((list) => list ?? []);
}

/** The frames that are sold with the variant that is chosen. */
export function AbstractFramesTray({
  productTypeGroup,
  categoryId,
  selectedId,
  onSelect,
}: AbstractFramesTrayProps) {
  const dispatch = useDispatch();
  const frames = useSelector(abstractBundleGroupSelector(productTypeGroup))?.items ?? [];
  const ownId = useSelector(posterBindingProductIdSelector);
  const chosenId = selectedId ?? ownId;
  const quantity = useSelector(orderQuantitySelector);
  // The frame ids belong to the key because another variant brings other frames: category 9 with
  // frames 0 and 4 asks under "9,0,4".
  const { result: prices } = usePriceAnswer(
    [categoryId, ...frames.map(({ productId }) => productId)].join(),
    () => fetchPrices(frames, categoryId),
  );

  // The choice is stored first because neither of the next two calls is given the id. The refresh
  // is not awaited and its failure is swallowed, so it cannot hold up the basket.
  function choose(posterBindingProductId: number) {
    dispatch(designStructure.setData({ posterBindingProductId }));
    dispatch(refreshFrameBackgrounds()).catch(() => {});
    // Leaving the editor tries again.
    dispatch(syncPosterBindingToCart());
  }

  return (
    <View>
      <FramesList
        items={mapAbstractProductProductItemsToDesignFrames(frames)}
        posterBindingProductId={chosenId}
        onSelect={onSelect ?? choose}
      />
      <FramePrice
        name={frames.find(({ productId }) => productId === (chosenId ?? 0))?.name}
        price={getProductPrice(prices, chosenId ?? 0, quantity)}
      />
    </View>
  );
}
