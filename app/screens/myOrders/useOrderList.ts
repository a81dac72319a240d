import { useCallback, useEffect, useRef, useState } from 'react';
import { latestOnly } from '../../helpers/latestOnly';
import { describeFailure } from '../../services/api/describeFailure';
import { orderListRequest } from '../../services/orders/orderListRequest';
import type { OrderSummaryRecord } from '../../services/orders/orderRecords';
import { setToastParams } from '../../state/globalTemporary';
import { useDispatch } from '../../state/hooks';
import { sameRecord } from '../../state/sameRecord';

const PAGE = 10;
/** Asked for anew when the customer comes back from one of them. */
const RENEWED = 20;

interface OrderList {
  /** Undefined until the first page is there. */
  orders?: OrderSummaryRecord[];
  /** Of the next page. */
  offset: number;
  hasNext: boolean;
  isFetching: boolean;
  isRefreshing: boolean;
  hasFailed: boolean;
}

/** An order that did not change stays the same record, and its card is not drawn again. */
const keepSame = (before: readonly OrderSummaryRecord[], after: readonly OrderSummaryRecord[]) => {
  const known = new Map(before.map((order) => [order.orderId, order]));
  return after.map((order) => {
    const earlier = known.get(order.orderId);
    return earlier && sameRecord(earlier, order) ? earlier : order;
  });
};

/** The customer's orders, page by page. Of answers that overtake one another the newest counts. */
export function useOrderList() {
  const dispatch = useDispatch();
  const [list, setList] = useState<OrderList>({
    offset: 0,
    hasNext: true,
    isFetching: true,
    isRefreshing: false,
    hasFailed: false,
  });
  const latest = useRef(list);
  const update = useCallback((change: Partial<OrderList>) => {
    latest.current = { ...latest.current, ...change };
    setList(latest.current);
  }, []);
  const [beginPage] = useState(latestOnly);
  const [beginRenewal] = useState(latestOnly);

  const load = useCallback(
    async (isFirst: boolean) => {
      const isLatest = beginPage();
      if (isFirst) beginRenewal();
      const offset = isFirst ? 0 : latest.current.offset;
      update({ isFetching: true, hasFailed: false });
      try {
        const answer = await orderListRequest(offset, PAGE);
        if (!isLatest()) return;
        const before = latest.current.orders ?? [];
        // An order placed meanwhile moves the others on, some of them into the next page.
        const held = new Set(isFirst ? [] : before.map(({ orderId }) => orderId));
        const added = answer.orders.filter(({ orderId }) => !held.has(orderId));
        update({
          orders: isFirst ? keepSame(before, added) : [...before, ...added],
          offset: offset + PAGE,
          hasNext: answer.pagination?.hasNext ?? false,
          isFetching: false,
          isRefreshing: false,
        });
      } catch (failure) {
        if (!isLatest()) return;
        // A list that could not be renewed is still good.
        const isKept = isFirst && latest.current.orders !== undefined;
        update({ isFetching: false, isRefreshing: false, hasFailed: !isKept });
        if (isKept) dispatch(setToastParams({ type: 'error', text: describeFailure(failure) }));
      }
    },
    [beginPage, beginRenewal, dispatch, update],
  );

  const loadMore = useCallback(() => {
    const { isFetching, hasNext, hasFailed } = latest.current;
    if (!isFetching && hasNext && !hasFailed) load(false);
  }, [load]);

  const refresh = useCallback(() => {
    update({ isRefreshing: true });
    load(true);
  }, [load, update]);

  const retry = useCallback(() => load(latest.current.orders === undefined), [load]);

  /** Brings the orders around this one up to date, at their places. */
  const renew = useCallback(
    async (orderId?: number) => {
      const { orders, isRefreshing } = latest.current;
      if (!orders || isRefreshing) return load(true);
      const index = orders.findIndex((order) => order.orderId === orderId);
      const isLatest = beginRenewal();
      try {
        const offset = Math.max(0, index - RENEWED / 2);
        const answer = await orderListRequest(offset, RENEWED);
        if (!isLatest()) return;
        const renewed = new Map(answer.orders.map((order) => [order.orderId, order]));
        const before = latest.current.orders ?? [];
        const after = before.map((order) => renewed.get(order.orderId) ?? order);
        update({ orders: keepSame(before, after) });
      } catch {
        // What is shown was true a moment ago.
      }
    },
    [beginRenewal, load, update],
  );

  useEffect(() => {
    load(true);
    return () => {
      beginPage();
      beginRenewal();
    };
  }, [load, beginPage, beginRenewal]);

  return { ...list, loadMore, refresh, retry, renew };
}
