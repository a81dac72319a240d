import * as cart from '../../state/cart';
import { cartSetData } from '../../state/cart';
import { loginUser } from '../../state/user';
import { openFakeShop } from '../testing/openFakeShop';
import { cartGet } from './cartGet';
import { cartVoucherAdd } from './cartVoucherAdd';

const carts = [{ orderId: 1, items: [] }];

test('an empty answer empties the basket but keeps its currency; an error leaves it', async () => {
  let answer: object = { error: { code: 'BAD_REQUEST' } };
  const { store } = openFakeShop(() => answer as never);
  store.dispatch(loginUser({ customerId: 42 }));
  store.dispatch(cartSetData({ currency: 'EUR', carts }));

  jest.useFakeTimers();
  const refused = store.dispatch(cartGet());
  expect(store.getState().cart.isFetching).toBe(true);
  await jest.runAllTimersAsync();
  jest.useRealTimers();
  expect(await refused).toHaveProperty('error.code', 'BAD_REQUEST');
  expect(store.getState().cart).toMatchObject({ carts, isFetching: false });

  answer = {};
  await store.dispatch(cartGet());
  expect(store.getState().cart).toEqual({ ...cart.defaultState, currency: 'EUR' });
});

test('a code that was added before is taken off first and then applied anew', async () => {
  const { store, asked } = openFakeShop(({ url }) => ({
    data: url.includes('voucher') ? { status: 1 } : { vouchers: [{ id: 8, code: 'SPRING' }] },
  }));
  const added = [];
  for (let time = 1; time <= 2; time++) added.push(await store.dispatch(cartVoucherAdd('SPRING')));
  expect(added).toEqual([{ status: 1 }, { status: 1 }]);
  expect(store.getState().global.voucher).toEqual(['SPRING']);
  const calls = asked.map(({ url }) => url.split('/v1/')[1]);
  expect(calls.filter((call) => call !== 'get')).toEqual([
    'voucher/add',
    'voucher/remove',
    'voucher/add',
  ]);
});
