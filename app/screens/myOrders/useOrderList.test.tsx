/*
 * Runs useOrderList against a shop made for the test, whose answers are cut from an array of order
 * ids. The tests change that array, the statuses or the answering itself between requests, then
 * compare the ids shown and the pages asked for. openList hands out the means for this, and
 * holdBack settles when a chosen answer arrives.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { openShopWith } from '../../services/testing/openShopWith';
import { useOrderList } from './useOrderList';

afterEach(() => jest.restoreAllMocks());

/** A shop with so many orders, the newest first. `before` runs before each answer is given. */
async function openList(count: number, before: (nth: number) => unknown = () => {}) {
  // Counts down, so three orders are [3, 2, 1] and the id tells the age.
  const ids = Array.from({ length: count }, (_, index) => count - index);
  // Read anew for each answer, so a test can change a status after the list has loaded.
  const statuses: Record<number, string> = {};
  const shop = openShopWith({
    orderList: async ({ json }) => {
      const [offset, limit] = [Number(json.offset), Number(json.limit)];
      // The page is cut before the wait below, so an answer that is held back still tells what was
      // true when it was asked for.
      const orders = ids.slice(offset, offset + limit).map((orderId) => ({
        orderId,
        productionStatus: statuses[orderId] ?? 'order_placed',
        items: [],
      }));
      const pagination = { hasNext: offset + limit < ids.length };
      // Requests count from 1, the first page included. What is thrown here makes the request
      // fail.
      await before(shop.asked('orderList').length);
      return { orders, pagination };
    },
  });
  shop.login({ customerId: 1, roleId: 2 });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={shop.store}>{children}</Provider>
  );
  const { result } = renderHook(useOrderList, { wrapper });
  const list = () => result.current;
  const settled = () => waitFor(() => expect(list().isFetching).toBe(false));
  // The first page is asked for on mounting, so each test starts with that request settled, well
  // or badly.
  await settled();
  return {
    ids,
    statuses,
    list,
    settled,
    shown: () => list().orders?.map(({ orderId }) => orderId),
    pages: () => shop.asked('orderList').map(({ json }) => [json.offset, json.limit]),
    // Where loadMore asks for nothing, isFetching is false already and this returns at once.
    async more() {
      act(() => list().loadMore());
      await settled();
    },
  };
}

/** Answers that wait until they are let go, by their number. */
function holdBack(...held: number[]) {
  const gates = new Map<number, () => void>();
  return {
    // For other numbers this gives false, and the awaiting answer goes on without a gate.
    before: (nth: number) =>
      held.includes(nth) && new Promise<void>((resolve) => gates.set(nth, resolve)),
    // The gate exists once the request has reached the shop, so a test has to wait for that first.
    release: (nth: number) => act(async () => gates.get(nth)!()),
  };
}

test('23 orders come in three pages, and then nothing more is asked for', async () => {
  const { shown, ids, more, pages } = await openList(23);
  // The first two scrolls fetch the orders from 10 and from 20. Then 20 + 10 is past 23, hasNext
  // is false, and the other three ask for nothing.
  for (let scrolls = 0; scrolls < 5; scrolls++) await more();
  expect(shown()).toEqual(ids);
  expect(pages()).toEqual([0, 10, 20].map((offset) => [offset, 10]));
});

test('a page that was asked for before the list was pulled down is dropped', async () => {
  const { before, release } = holdBack(2);
  const { list, shown, ids, settled, more, pages } = await openList(40, before);
  act(() => list().loadMore());
  await waitFor(() => expect(pages()).toHaveLength(2));
  act(() => list().refresh());
  expect(list().isRefreshing).toBe(true);
  await settled();
  // The second answer arrives after the third, the refresh, has been taken. Were it added, twenty
  // orders would show instead of ten.
  await release(2);
  expect(list().isRefreshing).toBe(false);
  expect(shown()).toEqual(ids.slice(0, 10));
  await more();
  expect(shown()).toEqual(ids.slice(0, 20));
});

test('an order that was placed meanwhile moves none into the list twice', async () => {
  const { shown, ids, more } = await openList(30);
  // A copy, because the shop reads ids itself and the new order is put into that array.
  const before = [...ids];
  ids.unshift(31);
  // Order 31 moves the rest on by one: offset 10 now starts with 21, which is shown already. So 9
  // are added, then 10, which makes 29, and the last page brings order 1.
  await more();
  await more();
  expect(shown()).toEqual(before.slice(0, 29));
  await more();
  expect(shown()).toEqual(before);
});

test('a page that does not come can be asked for again, the first and a later one', async () => {
  let isBusy = true;
  const { list, shown, ids, settled, more, pages } = await openList(20, () => {
    if (isBusy) throw new Error('busy');
  });
  expect(list().hasFailed).toBe(true);
  expect(list().orders).toBeUndefined();
  isBusy = false;
  // No orders are there, so retry asks for the first page. After the later failure it asks from
  // offset 10, which the failed page left as it was.
  act(() => void list().retry());
  await settled();
  isBusy = true;
  await more();
  expect(list().hasFailed).toBe(true);
  const asked = pages().length;
  await more(); // Scrolling does not ask by itself.
  expect(pages()).toHaveLength(asked);
  isBusy = false;
  act(() => void list().retry());
  await settled();
  expect(shown()).toEqual(ids);
});

test('who comes back from an order far down finds its new status, and all else as it was', async () => {
  const { list, statuses, more, ids } = await openList(50);
  for (let page = 1; page < 5; page++) await more();
  const before = list().orders!;
  const opened = ids[44]!;
  statuses[opened] = 'pending_refund';
  // A renewal does not touch isFetching, so its own promise is awaited instead of settled().
  await act(async () => list().renew(opened));
  const after = list().orders!;
  expect(after[44]).toMatchObject({ orderId: opened, productionStatus: 'pending_refund' });
  // Compares by identity: the shop answers with new objects, yet unchanged orders must stay the
  // very same records.
  expect(after.filter((order, index) => order !== before[index])).toEqual([after[44]]);
});
