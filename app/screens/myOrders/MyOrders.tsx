/*
 * Shows the customer's orders as a scrolling list that grows page by page, with a loading, a
 * failed and an empty view in its stead. The paging and the records live in useOrderList; the
 * screen decides which view fits their state and passes scrolling, pulling down, retrying and
 * coming back on to it. Orders become rows with a guessed height, and the cards report their real
 * height back under the same key.
 */
import { useCallback, useMemo, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { PullToRefresh } from '../../common/lists/PullToRefresh';
import { useMeasuredRows } from '../../common/lists/useMeasuredRows';
import { VirtualRows } from '../../common/lists/VirtualRows';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import { useIsLate } from '../../common/useIsLate';
import { AbstractListFooter } from '../../components/catalogue/AbstractListFooter';
import { EmptyListView } from '../../components/catalogue/EmptyListView';
import { LoadFailed } from '../../components/LoadFailed';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useFrontEffect } from '../../components/useFrontEffect';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import { goHome } from '../../navigation/goHome';
import type { ScreenProps } from '../../navigation/ScreenProps';
import type { OrderSummaryRecord } from '../../services/orders/orderRecords';
import { useSelector } from '../../state/hooks';
import { userSelectors } from '../../state/userSelectors';
import { guessHeight, OrderCard } from './components/OrderCard';
import { useOrderList } from './useOrderList';

/**
 * Lets the hooks of OrderList run on every render, also before the first page is there: they then
 * work on no rows.
 */
const NONE: OrderSummaryRecord[] = [];

export default function MyOrders(props: ScreenProps<'MyOrders'>) {
  useScreenFrame({ title: tr('my_account.my_orders'), tabBar: 'hidden' });
  // Another customer may log in in another tab of the browser.
  const customerId = useSelector(userSelectors.getCustomerId);
  // Another customer gives another key, so the list is mounted anew and no order, offset or opened
  // id of the former one is left.
  return <OrderList key={customerId} {...props} />;
}

function OrderList({ navigation }: ScreenProps<'MyOrders'>) {
  const list = useOrderList();
  const { orders, hasFailed, isFetching, isRefreshing, loadMore, refresh, retry, renew } = list;
  const [round, setRound] = useState(0);
  // The key is null once orders are there or nothing is on its way, so lateness matters for the
  // first page alone.
  const isLate = useIsLate(!orders && isFetching ? String(round) : null);

  // Kept in refs, as neither value is drawn and a change must not cause a render.
  const opened = useRef<number>(undefined);
  const isBack = useRef(false);
  useFrontEffect(
    useCallback(() => {
      // The first run only sets the flag, because useOrderList loads the first page by itself on
      // mounting. Later runs renew the 20 orders around the opened one: for index 44 they start at
      // 34. With no order opened the index is -1 and they start at 0.
      if (isBack.current) renew(opened.current);
      isBack.current = true;
    }, [renew]),
  );
  const open = useCallback(
    (orderId: number) => {
      opened.current = orderId;
      navigation.navigate('OrderDetails', { orderId });
    },
    [navigation],
  );

  // The key must be the same string that OrderCard hands to onMeasure, or a measured height finds
  // no row. The index is the place in the whole list and ends up in the test names.
  const guessed = useMemo(
    () =>
      (orders ?? NONE).map((order, index) => ({
        key: String(order.orderId),
        height: guessHeight(order),
        order,
        index,
      })),
    [orders],
  );
  const { rows, measure } = useMeasuredRows(guessed);
  // OrderCard is memoised, so a new function here would draw every visible card again.
  const renderRow = useCallback(
    ({ order, index }: (typeof rows)[number]) => (
      <OrderCard order={order} index={index} onPress={open} onMeasure={measure} />
    ),
    [open, measure],
  );

  function drawList() {
    if (!orders) {
      if (!hasFailed && !isLate) return <LoadingScreen />;
      return (
        <LoadFailed
          onRetry={() => {
            // A retry while the first request is still out leaves isFetching true. The changed
            // round is then what gives useIsLate a new key, "0" becoming "1".
            setRound(round + 1);
            retry();
          }}
          testID="my-orders.failed"
        />
      );
    }
    // Zero means that an answer came and held no orders; a list that is not there yet was dealt
    // with above.
    if (orders.length === 0 && !isRefreshing) {
      return (
        <EmptyListView
          infoText={tr('my_account.my_orders.empty')}
          buttonText={tr('home.create_something_new')}
          onButtonPress={goHome}
          testID="myOrders"
        />
      );
    }
    // The end may be reported many times over: loadMore does nothing while a page is on its way,
    // after the last page or after a failure. A failed later page leaves the orders standing, and
    // the footer's retry asks for that same page.
    return (
      <VirtualRows
        rows={rows}
        renderRow={renderRow}
        onEndReached={loadMore}
        endReachedThreshold={4}
        refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={refresh} />}
        ListFooterComponent={
          <AbstractListFooter list={{ items: orders, isFetching, hasFailed }} onRetry={retry} />
        }
        style={styles.list}
        testID="my-orders.list"
      />
    );
  }

  // After a failure the missing page is asked for again. Otherwise renew without an id brings the
  // first 20 orders up to date, or loads the first page if there is none.
  return (
    <OfflineBannerContainer isBelowHeader onConnect={() => (hasFailed ? retry() : renew())}>
      {drawList()}
    </OfflineBannerContainer>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: colors.homeBackground },
});
