/*
 * Decides whether the store already holds enough to show a product, and loads it first if not. An
 * opened product goes straight to the product page; otherwise a loading screen stands until the
 * answer is there, or an offer to try again if it fails. Both ways end in the same page with the
 * same screen props.
 */
import { useState } from 'react';
import { Later } from '../../common/Later';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { EmptyListView } from '../../components/catalogue/EmptyListView';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useScreenFrame } from '../../components/useScreenFrame';
import { useShopAnswer } from '../../components/useShopAnswer';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import type { CatalogItem } from '../../products/AppLanding';
import { cartGet } from '../../services/cart/cartGet';
import {
  abstractProductSelector,
  catalog,
  catalogItemProductTypeId,
} from '../../state/appLandingSelectors';
import { useDispatch, useStore } from '../../state/hooks';
import type { RootState } from '../../state/types';
import { ProductPage } from './components/ProductPage';
import { loadProduct } from './loadProduct';

type Screen = ScreenProps<'ProductDetails'>;

/** A link leads here with nothing but the product's number. */
function LinkedProduct(screen: Screen) {
  const dispatch = useDispatch();
  const { loading, result, retry } = useShopAnswer('product', async () => {
    // The loader writes to the store, and the page reads from there. The returned true only marks
    // success, so that result is truthy.
    await dispatch(loadProduct(screen.route.params));
    return true;
  });
  if (result) return <ProductPage {...screen} />;
  if (loading) return <LoadingScreen />;
  return (
    <OfflineBannerContainer isBelowHeader>
      <EmptyListView
        infoText={tr('crosssell.error_alert.description')}
        buttonText={tr('common.try_again')}
        onButtonPress={retry}
      />
    </OfflineBannerContainer>
  );
}

/** A landing without a catalog has one product, and it may be that of an earlier visit. */
function isOpenIn(state: RootState, { productId, paperTypeId }: Screen['route']['params']) {
  // Without a positive product type id the store doesn't know this product, whatever else it
  // holds.
  if (catalogItemProductTypeId(productId, paperTypeId)(state) <= 0) return false;
  const { product, productPage } = (state.appLanding ?? {}) as CatalogItem;
  // Places without a product id add nothing to the list, since flatMap drops the empty arrays.
  const sold = [
    ...(abstractProductSelector(state)?.products ?? []),
    product,
    productPage?.product,
  ].flatMap((each) => each?.productId ?? []);
  // With 2522 as the only id found and no catalog, a link to 2501 is loaded afresh. An empty list
  // gives no sign of another product and counts as open.
  return !!catalog(state) || sold.length === 0 || sold.some((id) => id === productId);
}

/** The page of a product that is made from the customer's own photos. */
export default function ProductDetails(screen: Screen) {
  const { dispatch, getState } = useStore();
  useScreenFrame({ tabBar: 'shown', back: { callback: () => dispatch(cartGet()) } });
  // Decided once, on the first render. Loading changes the very state that is checked here, and
  // deciding again could swap the component halfway.
  const [isOpen] = useState(() => isOpenIn(getState(), screen.route.params));
  return <Later>{isOpen ? <ProductPage {...screen} /> : <LinkedProduct {...screen} />}</Later>;
}
