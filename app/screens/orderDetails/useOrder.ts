import { useCallback, useState } from 'react';
import { useIsLate } from '../../common/useIsLate';
import { useFrontEffect } from '../../components/useFrontEffect';
import { latestOnly } from '../../helpers/latestOnly';
import { tr } from '../../localisation/tr';
import { NavigationService } from '../../navigation/NavigationService';
import type { RouteParams } from '../../navigation/RouteParams';
import { resetCurrentTabNavigation } from '../../navigation/resets';
import { isShopAway } from '../../services/api/isShopAway';
import type { OrderDetailsRecord } from '../../services/orders/orderRecords';
import { orderDetailsRequest } from '../../services/orders/orderRequests';
import { setToastParams } from '../../state/globalTemporary';
import { useDispatch } from '../../state/hooks';

/** The carrier gives a parcel its code when it leaves. */
const withTracking = (order: OrderDetailsRecord): OrderDetailsRecord =>
  order.isTracked && !order.trackingUrls?.length
    ? { ...order, trackingUrls: [{ code: '', url: '' }] }
    : order;

/** An order as the shop has it each time that its screen comes to the front. */
export function useOrder({ orderId, paymentStatus }: RouteParams['OrderDetails']) {
  const dispatch = useDispatch();
  const [shown, setShown] = useState<OrderDetailsRecord>();
  const [hasFailed, setHasFailed] = useState(false);
  const [isRefreshing, setIsRefreshing] = useState(false);
  const [round, setRound] = useState(0);
  const [begin] = useState(latestOnly);

  const load = useCallback(async () => {
    const isLatest = begin();
    setRound((before) => before + 1);
    setHasFailed(false);
    const leave = () => {
      const text = tr('errorBoundary.main_text');
      dispatch(setToastParams({ text, type: 'error', dismissable: true }));
      // What lies below would lead here again.
      resetCurrentTabNavigation(NavigationService.dispatch);
      NavigationService.navigate('HomeTab', { screen: 'Home' });
    };
    try {
      const order = await orderDetailsRequest(orderId);
      if (!isLatest()) return;
      if (order?.orderId) {
        setShown(withTracking(order as OrderDetailsRecord));
      } else leave();
    } catch (failure) {
      if (!isLatest()) return;
      // The page stays, with what it has, and offers to ask again.
      if (isShopAway(failure)) setHasFailed(true);
      else leave();
    }
    setIsRefreshing(false);
  }, [orderId, begin, dispatch]);

  useFrontEffect(
    useCallback(() => {
      load();
      // An answer that comes when the customer is elsewhere must not lead home from there.
      return () => void begin();
    }, [load, begin]),
  );

  const isLate = useIsLate(shown || hasFailed ? null : String(round));

  return {
    order: shown,
    /** What the screen before knew of it, until the shop names a status. */
    status: shown?.productionStatus || paymentStatus,
    /** The shop is away, or lets the customer wait long. */
    hasFailed: hasFailed || isLate,
    isRefreshing,
    load,
    refresh() {
      setIsRefreshing(true);
      load();
    },
    /** As it is after something was done with it. What was asked before knows nothing of that. */
    show(order: OrderDetailsRecord) {
      begin();
      setIsRefreshing(false);
      setShown(withTracking(order));
    },
  };
}
