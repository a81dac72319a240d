import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLetterScale } from '../../common/useLetterScale';
import { currentCustomerId } from '../../services/login/currentUser';
import { fetchBmPlusInfo } from '../../services/membership/fetchBmPlusInfo';
import type { BasketAccountPlusMode } from '../../state/BasketAccountPlusMode';
import { bmPlusInfoSelector, renewalSelector } from '../../state/bmPlusSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import type { RootState } from '../../state/types';
import { BasketAccountPlus } from './BasketAccountPlus';
import { BMPlusExpiryNotice } from './BMPlusExpiryNotice';
import { BMPlusStoreCreditsRow } from './BMPlusStoreCreditsRow';
import { BMPlusTermsCollapsible } from './BMPlusTermsCollapsible';

/** Free delivery is no argument for those who chose express, unless there is nothing else. */
function isExpressChosen({ cart }: RootState) {
  const orders = cart.carts.map(({ shippingMethods = [], shippingMethodId }) => ({
    isOnlyExpress: shippingMethods.length === 1 && shippingMethods[0]?.serviceType === 'express',
    isExpress: shippingMethods.some(
      ({ id, serviceType }) => id === shippingMethodId && serviceType === 'express',
    ),
  }));
  return (
    orders.some(({ isExpress }) => isExpress) && !orders.some(({ isOnlyExpress }) => isOnlyExpress)
  );
}

interface OrderBarMembershipProps {
  mode: BasketAccountPlusMode;
  /** At the end of the page, not above the order's button. */
  isInPage?: boolean;
}

/** All that the membership has to say to an order. Large letters belong into the page: the button needs its room. */
export function OrderBarMembership({ mode, isInPage = false }: OrderBarMembershipProps) {
  const isHere = useLetterScale() > 1 === isInPage;
  return (
    <View style={isInPage && styles.inPage}>
      {isHere && <Notices mode={mode} />}
      {/* Who orders must have it in view. */}
      {!isInPage && <BMPlusTermsCollapsible mode={mode} />}
    </View>
  );
}

function Notices({ mode }: { mode: BasketAccountPlusMode }) {
  const dispatch = useDispatch();
  const customerId = useSelector(currentCustomerId);
  const isKnown = useSelector((state) => Boolean(bmPlusInfoSelector(state)));
  useEffect(() => {
    // Home asks for it, but a reload may lead straight here.
    if (customerId && !isKnown) dispatch(fetchBmPlusInfo());
  }, [dispatch, customerId, isKnown]);

  // The gift of a renewal takes the place of the offer.
  const isOfferHidden = useSelector(
    (state) => isExpressChosen(state) || renewalSelector(state) === 'gift',
  );
  return (
    <>
      <BMPlusExpiryNotice />
      <BMPlusStoreCreditsRow />
      {!isOfferHidden && <BasketAccountPlus mode={mode} />}
    </>
  );
}

const styles = StyleSheet.create({ inPage: { paddingHorizontal: 20 } });
