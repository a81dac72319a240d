/*
 * Plays random rounds of basket changes against a shop that answers late or loses questions and
 * answers, and compares the basket in the store with the shop's own at the end. One dice drives
 * both the shop's moods and the customer's steps. Steps overlap, since they are dispatched without
 * waiting for their answers. The late rounds must end exactly as the shop has it; the forgetful
 * ones may end with a basket marked as outdated, which is then not compared.
 */
import { delay } from '../../helpers/delay';
import { makeDice, seeds } from '../../helpers/testing/plays';
import { flattenCartItems } from '../../state/cart';
import { openShopWith } from '../testing/openShopWith';
import { cartGet } from './cartGet';
import { cartItemRemove } from './cartItemRemove';
import { cartItemDuplicate, cartItemQuantityUpdate } from './cartItemThunks';
import { cartVoucherAdd } from './cartVoucherAdd';

type Mood = 'calm' | 'late' | 'forgetful';

/** A shop that is slow, deaf or forgetful, as the dice will. What it did counts, not what it said. */
function openMoodyShop(roll: (sides: number) => number) {
  const shop = { mood: 'calm' as Mood, copied: 0 };
  const items = [1, 2, 3].map((id) => ({ orderItemId: id, productId: id, quantity: 1 }));
  const vouchers: { id: number; code: string }[] = [];
  // Ids go on from round to round, as the shop's do.
  let nextId = 1000 * (1 + roll(1_000_000));
  // Each voucher takes 1 off: three items of quantity 1 with one voucher make 2. So a sum from
  // before a change of quantity or voucher can be told from the current one.
  const total = () => items.reduce((sum, { quantity }) => sum + quantity, 0) - vouchers.length;
  const find = (id: unknown) => {
    const item = items.find(({ orderItemId }) => orderItemId === id);
    // A change can reach an item that an earlier step has removed; the shop then refuses it.
    if (!item) throw { code: 'ITEM_NOT_FOUND', message: 'Gone' };
    return item;
  };
  const fail = () => {
    throw new TypeError('Network request failed');
  };
  type Asked = { json: Record<string, unknown> };
  const moody =
    (work: (body: Asked['json']) => unknown) =>
    async ({ json }: Asked) => {
      // Read once at the start, so a request keeps the mood it began with.
      const { mood } = shop;
      // Only 0 and 1 bring a failure; the fixed 5 keeps the other moods from losing anything.
      const luck = mood === 'forgetful' ? roll(6) : 5;
      if (mood !== 'calm') await delay(100 * roll(20));
      // The question got lost: nothing has been done.
      if (luck === 0) fail();
      const answer = work(json);
      if (mood !== 'calm') await delay(100 * roll(20));
      // The answer got lost: the work is done, though the app hears of a failure.
      if (luck === 1) fail();
      return answer;
    };

  const { store } = openShopWith({
    cartGet: moody(() => ({
      currency: 'EUR',
      carts: [{ orderId: 1, items: items.map((item) => ({ ...item, productTypeId: 5 })) }],
      vouchers: [...vouchers],
      totals: { total: total() },
    })),
    cartItemQuantityUpdate: moody(({ orderItemId, quantity }) => {
      find(orderItemId).quantity = quantity as number;
      return {};
    }),
    cartItemDuplicate: moody(({ orderItemId }) => {
      const copy = { ...find(orderItemId), orderItemId: nextId++ };
      items.push(copy);
      // Counts what was really copied, whether or not the answer arrives.
      shop.copied += 1;
      return { orderItemId: copy.orderItemId };
    }),
    cartItemRemove: moody(({ orderItemId }) => {
      items.splice(items.indexOf(find(orderItemId)), 1);
      return {};
    }),
    cartVoucherAdd: moody(({ code }) => {
      vouchers.push({ id: nextId++, code: code as string });
      return { status: 'applied' };
    }),
    plusAccountLimits: () => ({}),
  });
  return Object.assign(shop, { store, items, total });
}

const ROUNDS = seeds(60, 2000);

beforeAll(() => {
  // Delays add up to many seconds per round; with fake timers they pass at once.
  jest.useFakeTimers();
});
afterAll(() => {
  jest.useRealTimers();
});

async function playRound(round: number, mood: Mood) {
  const roll = makeDice(round);
  const shop = openMoodyShop(roll);
  const { store } = shop;
  const cart = () => store.getState().cart;
  const shown = () =>
    flattenCartItems(cart()).map(({ orderItemId, quantity }) => ({ orderItemId, quantity }));
  // The first basket is fetched while the shop is still calm, so that each round starts from the
  // three items.
  store.dispatch(cartGet());
  await jest.runAllTimersAsync();
  shop.mood = mood;

  const wishes = new Map<number | undefined, number>();
  const jumps: string[] = [];
  // Looks at every state on the way, not just the last: once a quantity was wished for, an item
  // may show no other until the next wish. Copies have ids of their own and so no wish.
  store.subscribe(() => {
    for (const { orderItemId, quantity } of shown()) {
      const wish = wishes.get(orderItemId);
      if (wish && wish !== quantity) jumps.push(`${orderItemId}: ${quantity} after ${wish}`);
    }
  });

  const copies = { asked: 0, confirmed: 0 };
  const running: Promise<unknown>[] = [];
  for (let step = 0; step < 8; step++) {
    const item = shown()[roll(shown().length || 1)];
    const action = roll(8);
    // The basket may be empty, or the item may have no id to ask with; the step is then left out.
    if (!item?.orderItemId) continue;
    const { orderItemId } = item;
    if (action < 4) {
      const quantity = 2 + roll(50);
      // Noted before the dispatch, because the subscriber may already run during it and would
      // compare the new quantity with the former wish.
      wishes.set(orderItemId, quantity);
      running.push(store.dispatch(cartItemQuantityUpdate(orderItemId, quantity)));
    } else if (action < 6) {
      copies.asked += 1;
      const copy = store.dispatch(cartItemDuplicate(orderItemId));
      running.push(copy.then(({ error }) => !error && copies.confirmed++));
    } else if (action === 6) {
      running.push(store.dispatch(cartItemRemove(orderItemId)));
    } else {
      running.push(store.dispatch(cartVoucherAdd(`CODE${step}`)));
    }
    // Some steps follow at once and others after a while, so that requests meet in different
    // orders.
    if (roll(2)) await jest.advanceTimersByTimeAsync(100 * roll(30));
  }
  await jest.runAllTimersAsync();
  await Promise.all(running);
  // What the last answers set off, such as another fetch, may have timers of its own.
  await jest.runAllTimersAsync();
  return { shop, cart: cart(), shown: shown(), jumps, copies };
}

test('answers that come late and overtake one another never bring an older basket back', async () => {
  for (const round of ROUNDS) {
    const { shop, cart, shown, jumps } = await playRound(round, 'late');
    // The round stands on both sides so that a failure names the one to play again.
    expect({ round, jumps }).toEqual({ round, jumps: [] });
    expect({ round, shown }).toEqual({
      round,
      shown: shop.items.map(({ orderItemId, quantity }) => ({ orderItemId, quantity })),
    });
    expect(cart.totals.total).toBe(shop.total());
    expect(cart).toMatchObject({ isFetching: false, isOutdated: false });
  }
});

test('lost questions and answers double nothing, and no sum shows that the shop won’t charge', async () => {
  for (const round of ROUNDS) {
    const { shop, cart, shown, copies } = await playRound(round, 'forgetful');
    // Of three copies asked for, two made and one confirmed would do; four made would mean that a
    // question was carried out twice.
    expect(copies.confirmed).toBeLessThanOrEqual(shop.copied);
    expect(shop.copied).toBeLessThanOrEqual(copies.asked);
    expect(cart.isFetching).toBe(false);
    // A basket marked as outdated doesn't claim to be the shop's, so it may differ.
    if (cart.isOutdated) continue;
    expect({ round, total: cart.totals.total, shown }).toEqual({
      round,
      total: shop.total(),
      shown: shop.items.map(({ orderItemId, quantity }) => ({ orderItemId, quantity })),
    });
  }
});
