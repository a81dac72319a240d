/*
 * Runs saveAddress against a fake shop and checks what was asked of the shop, what the store then
 * holds and where the customer is led. Each test hands openForm the shop's answers for single
 * endpoints, saves the typed form once or twice, and reads the requests back through asked and the
 * navigation through ways. The cases turn on answers that get lost, where an address may exist
 * although the request failed, and on placed orders, whose addresses go another way than a
 * basket's.
 */
import { NavigationService } from '../../navigation/NavigationService';
import { cartSetData } from '../../state/cart';
import { loginUser } from '../../state/user';
import { openShopWith } from '../testing/openShopWith';
import { openAddressForm } from './addressForm';
import { saveAddress } from './saveAddress';

/**
 * A TypeError without code or details is no refusal for saveAddress, so it has to look whether the
 * address arrived after all.
 */
const lost = () => {
  throw new TypeError('Network request failed');
};
/**
 * Gives back a function, so that it can stand as an endpoint's answer; it throws only when the
 * shop is asked.
 */
const refuse = (error: object) => () => {
  throw error;
};

/** A customer with a basket, who has typed an address. */
function openForm(answers: Parameters<typeof openShopWith>[0]) {
  const shop = openShopWith({ cartGet: () => ({ carts: [order] }), ...answers });
  shop.store.dispatch(loginUser({ customerId: 7, roleId: 2, firstName: 'Ann', lastName: 'Berg' }));
  // Without a basket in the store, saveAddress would skip cartAddressUpdate and the tests of it
  // would find no request.
  shop.store.dispatch(cartSetData({ carts: [order] }));
  const dispatched = jest.spyOn(NavigationService, 'dispatch').mockReturnValue(undefined);
  const form = {
    ...openAddressForm(undefined, shop.store.getState()),
    addressLine1: 'Storgata 1',
    zip: '0155',
    city: 'Oslo',
  };
  // Reads the calls only when asked, so a test can look at the navigation between two saves.
  return { ...shop, form, ways: () => dispatched.mock.calls.map(([action]) => action) };
}
const order = { orderId: 4, items: [], shippingMethodId: 1, shippingMethods: [{ id: 1 }] };

afterEach(() => jest.restoreAllMocks());

test('an address whose answer gets lost is there once, and the basket goes to it', async () => {
  const addresses: object[] = [];
  const { store, form, asked } = openForm({
    // The address is stored before the answer breaks off, so the list already has number 9 when
    // saveAddress looks for it.
    shipmentAddressAdd({ json }) {
      addresses.push({ ...json, shipmentAddressId: 9 });
      return lost();
    },
    shipmentAddressList: () => ({ addresses }),
    cartAddressUpdate: () => ({}),
  });
  await store.dispatch(saveAddress(form));
  expect(asked('shipmentAddressAdd')).toHaveLength(1);
  expect(asked('cartAddressUpdate')[0]?.json.carts).toEqual([
    { orderId: 4, shippingAddressId: 9, billingAddressId: 9 },
  ]);
});

test('nor is it there twice when the shop could not be asked at once', async () => {
  const addresses: object[] = [];
  let isAway = true;
  const { store, form, asked } = openForm({
    shipmentAddressAdd({ json }) {
      addresses.push({ ...json, shipmentAddressId: 9 });
      return lost();
    },
    shipmentAddressList: () => (isAway ? lost() : { addresses }),
    cartAddressUpdate: () => ({}),
  });
  // Neither the saving nor the look into the list gets an answer, so the save fails and remembers
  // that the outcome is unclear. The second save therefore reads the list first, finds number 9
  // and sends nothing new.
  await expect(store.dispatch(saveAddress(form))).rejects.toThrow('Network request failed');
  isAway = false;
  await store.dispatch(saveAddress(form));
  expect(asked('shipmentAddressAdd')).toHaveLength(1);
  expect(asked('cartAddressUpdate')[0]?.json.carts).toMatchObject([{ shippingAddressId: 9 }]);
});

test('a saved address is saved also while the shop can’t list the addresses', async () => {
  const saved = { shipmentAddressId: 9, countryId: 'NO', addressLine1: 'Storgata 1' };
  const { store, form } = openForm({
    shipmentAddressAdd: () => saved,
    shipmentAddressList: refuse({ code: 'INTERNAL_SERVER_ERROR' }),
    cartAddressUpdate: () => ({}),
  });
  await store.dispatch(saveAddress(form));
  // The list can't be read again, so the saved address itself is put into the store.
  expect(store.getState().shipmentAddresses.list).toEqual([saved]);
});

test('a placed order gets a new address, and keeps the one that pays', async () => {
  const { store, form, asked, ways } = openForm({
    shipmentAddressAdd: () => ({ shipmentAddressId: 9 }),
    shipmentAddressList: () => ({ addresses: [] }),
    cartAddressUpdate: () => ({}),
  });
  await store.dispatch(
    saveAddress(
      { ...form, shipmentAddressId: 3 },
      {
        fromRouteName: 'OrderDetails',
        orderId: 12,
        billingAddress: { shipmentAddressId: 2, countryId: 'NO' },
      },
    ),
  );
  // Number 3 must not go along: for a placed order the form becomes a new address, and the old one
  // stays as it was.
  expect(asked('shipmentAddressAdd')[0]?.json).not.toHaveProperty('shipmentAddressId');
  expect(asked('cartAddressUpdate')[0]?.json.carts).toEqual([
    { orderId: 12, shippingAddressId: 9, billingAddressId: 2 },
  ]);
  expect(ways()).toHaveLength(1);
});

test('an order that could not be moved at once goes to the same new address at the next try', async () => {
  const addresses: object[] = [];
  let isRefused = true;
  const { store, form, asked, ways } = openForm({
    // push returns the new length, so the index less one is the address just added: the first push
    // gives 1 and reads entry 0.
    shipmentAddressAdd: ({ json }) =>
      addresses[addresses.push({ ...json, shipmentAddressId: 9 }) - 1],
    shipmentAddressList: () => ({ addresses }),
    cartAddressUpdate: () => (isRefused ? refuse({ message: 'Try again' })() : {}),
  });
  const save = () =>
    store.dispatch(saveAddress(form, { fromRouteName: 'OrderDetails', orderId: 12 }));
  await save();
  // The address was saved but the order was not moved, so the customer stays on the form and can
  // try again.
  expect(ways()).toEqual([]);
  isRefused = false;
  await save();
  expect(ways()).toHaveLength(1);
  expect(asked('shipmentAddressAdd')).toHaveLength(1);
  expect(asked('cartAddressUpdate').at(-1)?.json.carts).toMatchObject([{ shippingAddressId: 9 }]);
});

// Without a route name the basket is sent, with OrderDetails the placed order; both ways must
// leave an error text.
test.each([[undefined], ['OrderDetails' as const]])(
  'a parcel that does not go to the new address is not said to (%s)',
  async (fromRouteName) => {
    const { store, form } = openForm({
      shipmentAddressAdd: () => ({ shipmentAddressId: 9 }),
      shipmentAddressList: () => ({ addresses: [] }),
      cartAddressUpdate: refuse({ message: 'Too late' }),
    });
    await store.dispatch(saveAddress(form, { fromRouteName, orderId: 12 }));
    expect(store.getState().global.errorText).not.toBe('');
  },
);
