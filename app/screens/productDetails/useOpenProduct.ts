import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useMemo } from 'react';
import { useKept } from '../../helpers/useKept';
import { useLatest } from '../../helpers/useLatest';
import type { RouteParams } from '../../navigation/RouteParams';
import { setAppLanding } from '../../services/catalogue/appLanding';
import type { AppLandingState } from '../../state/appLanding';
import { shallowEqual, useSelector, useStore } from '../../state/hooks';
import { readProduct } from './readProduct';

const isOfSameProduct = (a: AppLandingState, b: AppLandingState) =>
  a?.abstractProduct === b?.abstractProduct &&
  a?.productPage === b?.productPage &&
  a?.productItems === b?.productItems &&
  a?.contentItems === b?.contentItems;

/**
 * The product that was open when the page opened, as it is chosen now. Screens above or in other
 * tabs open products of their own in the state: with the page, its own is back there.
 */
export function useOpenProduct(params: RouteParams['ProductDetails']) {
  const { dispatch, getState } = useStore();
  const open = useSelector(({ appLanding }) => appLanding);
  const own = useKept(open, (kept) => isOfSameProduct(open, kept));
  const latestOwn = useLatest(own);

  useFocusEffect(
    useCallback(() => {
      const landing = latestOwn.current;
      if (!landing || isOfSameProduct(getState().appLanding, landing)) return;
      const others = { contentItems: undefined, productItems: undefined, productPage: undefined };
      dispatch(setAppLanding({ ...others, ...landing }));
    }, [dispatch, getState]),
  );

  const appLanding = useMemo(
    () => ({ ...own, internalUid: own?.internalUid ?? params.internalUid }),
    [own, params.internalUid],
  );
  return useSelector((state) => readProduct({ ...state, appLanding }, params), shallowEqual);
}
