/*
 * Collects what the frame offer needs: frames from the store, the voucher, and prices that depend
 * on both. The frames are fetched when the ids change, while the price request is keyed by its own
 * content and waits for the voucher to finish loading.
 */
import { useEffect } from 'react';
import { useShopAnswer } from '../../components/useShopAnswer';
import type { RouteParams } from '../../navigation/RouteParams';
import { ProductTypeGroup } from '../../products/ProductType';
import { fetchPricesGrouped } from '../../services/catalogue/cataloguePrices';
import { getPriceLists } from '../../services/prices/priceLists';
import { fetchAbstractProductPage } from '../../services/studio/fetchAbstractProductPage';
import { fetchUpsellData } from '../../services/upsell/fetchUpsellData';
import {
  currentProductPreviewsSelector,
  currentProductProductIdSelector,
  framesProductsSelectors,
} from '../../state/abstractProductDesignSelectors';
import { abstractBundleGroupSelector, productItemSelector } from '../../state/appLandingSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import type { RootState } from '../../state/types';

type Offered = RouteParams['AbstractFramesUpsell'];

/** Of the product in question: what another page left behind has frames of another size. */
const framesFor = (productId: number) => (state: RootState) => {
  // Two places in the store may hold frames for this product, and each is used only if its own
  // product id matches. If neither does, the result is undefined and the caller sees no frames.
  if (currentProductProductIdSelector(state) === productId) return framesProductsSelectors(state);
  return productItemSelector(state)?.productId === productId
    ? abstractBundleGroupSelector(ProductTypeGroup.PosterBinding)(state)
    : undefined;
};

/** The frames for a design, what they cost, and the voucher that comes with them. */
export function useFrameOffer({ categoryId, designId, productId }: Offered) {
  const dispatch = useDispatch();
  const frames = useSelector(framesFor(productId))?.items;
  const isLoading = useSelector((state) => state.abstractProductDesign.isLoading);
  const previews = useSelector(currentProductPreviewsSelector);

  useEffect(() => {
    // Runs on opening and whenever one of the ids changes, even if the store already has matching
    // frames.
    dispatch(fetchAbstractProductPage(categoryId, String(designId), productId));
  }, [dispatch, categoryId, designId, productId]);

  const upsell = useShopAnswer(String(designId), () => dispatch(fetchUpsellData({ designId })));
  // Serves both the retry and the return of the connection. The voucher is asked for again only if
  // it has no result, so one that has arrived stays.
  function load() {
    dispatch(fetchAbstractProductPage(categoryId, String(designId), productId));
    if (!upsell.result) upsell.retry();
  }
  // Items of the voucher take precedence over the frames when prices are fetched. With none
  // offered and frame ids 0, 12 and 15, the key below is "[12,15]"; it was "[]" before the frames
  // arrived, so their arrival changes the key.
  const offered = upsell.result?.items ?? [];
  const ids = frames?.map((frame) => frame.productId).filter((id) => id > 0) ?? [];
  // The voucher changes the prices, so they are asked for once it is on the basket.
  const { result: prices } = useShopAnswer(
    upsell.loading ? null : JSON.stringify(offered.length > 0 ? offered : ids),
    () => (offered.length > 0 ? fetchPricesGrouped(offered) : getPriceLists(categoryId, ids)),
  );
  return { frames, isLoading, load, previews, upsell, prices };
}
