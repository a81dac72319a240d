import { useState } from 'react';
import { Later } from '../../common/Later';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { EmptyListView } from '../../components/catalogue/EmptyListView';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useLoad } from '../../components/useLoad';
import { useScreenFrame } from '../../components/useScreenFrame';
import { PATIENCE, within } from '../../helpers/within';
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
  const { answer, hasFailed, retry } = useLoad(async () => {
    await within(PATIENCE, dispatch(loadProduct(screen.route.params)));
    return true;
  });
  if (answer) return <ProductPage {...screen} />;
  if (!hasFailed) return <LoadingScreen />;
  return (
    <OfflineBannerContainer isBelowHeader onConnect={retry}>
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
  if (catalogItemProductTypeId(productId, paperTypeId)(state) <= 0) return false;
  const { product, productPage } = (state.appLanding ?? {}) as CatalogItem;
  const sold = [
    ...(abstractProductSelector(state)?.products ?? []),
    product,
    productPage?.product,
  ].flatMap((each) => each?.productId ?? []);
  return !!catalog(state) || sold.length === 0 || sold.some((id) => id === productId);
}

/** The page of a product that is made from the customer's own photos. */
export default function ProductDetails(screen: Screen) {
  const { dispatch, getState } = useStore();
  useScreenFrame({ tabBar: 'shown', back: { callback: () => dispatch(cartGet()) } });
  const [isOpen] = useState(() => isOpenIn(getState(), screen.route.params));
  return <Later>{isOpen ? <ProductPage {...screen} /> : <LinkedProduct {...screen} />}</Later>;
}
