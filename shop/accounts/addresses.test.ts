/*
 * Checks the address book through its routes, as a customer who logs in once and stays the same
 * for all the tests. One right address per country serves as the base: first each is saved and
 * read back, then one field at a time is spoilt and exactly one mistake is expected. The last test
 * uses a saved address in the basket, to see that owner and existence are checked there too.
 */
import { openTestShop } from '../testing/openTestShop.ts';

let shop: Awaited<ReturnType<typeof openTestShop>>;
/**
 * One object shared by all requests. The login is sent with the world alone, and the token is
 * added to the same object afterwards, so `ask` only works once `beforeAll` is done.
 */
let headers: Record<string, string>;
beforeAll(async () => {
  shop = await openTestShop();
  await shop.ask('/testing/worlds', { name: 'addresses', from: 'customer' });
  headers = { 'X-World': 'addresses' };
  const { data } = await shop.ask(
    '/api/auth/v1/login',
    { email: 'anna@example.com', password: 'holiday7' },
    headers,
  );
  headers.Authorization = `Bearer ${data.accessToken.token}`;
});
afterAll(() => shop.close());

const ADDRESSES = '/gb/api/customer/shipment-address/v1';
const ask = (what: string, body: Record<string, unknown>) =>
  shop.ask(`${ADDRESSES}/${what}`, body, headers);

const person = { firstName: 'Ann', lastName: 'Berg', addressLine1: '1 Main Street', city: 'Town' };
/** A right address of each kind. */
const RIGHT: Record<string, object> = {
  US: { stateId: 'TX', zip: '78701' },
  BR: { stateId: 'SP', zip: '01310-100' },
  IN: { stateId: 'KA', zip: '560001' },
  CA: { provinceId: 'ON', zip: 'M5V 2T6' },
  AU: { australiaZoneId: 2, zip: '2000' },
  NZ: { addressLine2: 'RD 3', zip: '0610' },
  IT: { codiceFiscale: 'RSSMRA85T10A562S', zip: '00184' },
  NO: { zip: '0155', phonePrefix: '+47', phoneNumber: '22 33 44 55' },
  IE: {},
};

// The newest address is last in the list, as it is ordered by id. `toMatchObject` lets the list
// add `isDefault`.
test.each(Object.keys(RIGHT))('an address in %s is taken, and comes back as it was', async (id) => {
  const address = { ...person, countryId: id, ...RIGHT[id] };
  const { data, error } = await ask('add', { ...address, shipmentAddressId: null, validate: 1 });
  expect(error).toBeUndefined();
  const { addresses } = (await ask('list', {})).data;
  expect(addresses.at(-1)).toMatchObject({ ...address, shipmentAddressId: data.shipmentAddressId });
});

// Each row must give one mistake and no more. With province BC the postcode M5V 2T6 stays, and its
// M belongs to Ontario while BC wants a V, so the postcode is blamed and not the province.
// Likewise zone 2 in Australia covers 2000 to 2599, which leaves 3000 outside.
test.each([
  ['US', { stateId: '' }, 'state_id'],
  ['US', { stateId: 'SP' }, 'state_id'],
  ['US', { zip: '787' }, 'zip'],
  ['BR', { stateId: 'TX' }, 'state_id'],
  ['BR', { zip: '0131' }, 'zip'],
  ['IN', { stateId: undefined }, 'state_id'],
  ['IN', { zip: '060001' }, 'zip'],
  ['CA', { provinceId: '' }, 'province_id'],
  ['CA', { provinceId: 'BC' }, 'zip'],
  ['AU', { australiaZoneId: undefined }, 'australia_zone_id'],
  ['AU', { zip: '3000' }, 'zip'],
  ['NZ', { zip: '' }, 'zip'],
  ['IT', { codiceFiscale: 'RSSMRA85' }, 'codice_fiscale'],
  ['NO', { phoneNumber: 'mine' }, 'phone_number'],
  ['NO', { phonePrefix: '' }, 'phone_prefix'],
  ['NO', { countryId: 'Norway' }, 'country_id'],
  ['IE', { firstName: ' ' }, 'firstname'],
  ['IE', { lastName: '' }, 'lastname'],
  ['IE', { addressLine1: '' }, 'address_line_1'],
  ['IE', { city: '' }, 'city'],
])('in %s, %j is a mistake in %s', async (id, wrong, reference) => {
  // `wrong` comes last, so it can replace even `countryId`.
  const { error } = await ask('add', { ...person, countryId: id, ...RIGHT[id], ...wrong });
  expect(error?.details.map((detail: { reference: string }) => detail.reference)).toEqual([
    reference,
  ]);
});

test('nobody sends a parcel to an address that is not there, or another customer’s', async () => {
  // A guest in the same world, so that only the owner differs.
  const stranger = await shop.ask('/api/auth/v1/register-guest', {}, { 'X-World': 'addresses' });
  const { addresses } = (await ask('list', {})).data;
  const [{ shipmentAddressId }] = addresses;
  // `as` is spread last and so replaces the customer's own token.
  const send = (as: object) =>
    shop.ask(
      '/gb/api/customer/cart/v1/address/update',
      { carts: [{ orderId: 1, shippingAddressId: shipmentAddressId }] },
      { ...headers, ...as },
    );
  expect((await send({})).error).toBeUndefined();
  const other = { Authorization: `Bearer ${stranger.data.accessToken.token}` };
  expect((await send(other)).error?.code).toBe('ADDRESS_NOT_FOUND');
  // The same id that was accepted above must now be refused.
  await ask('remove', addresses[0]);
  expect((await send({})).error?.code).toBe('ADDRESS_NOT_FOUND');
});
