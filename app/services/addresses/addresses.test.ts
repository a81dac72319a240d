/*
 * Pins down how addresses are written as text and how an Australian state and postcode lead to a
 * zone number. The tables hold one case per row, and the sentence after each table becomes the
 * test's name.
 */
import type { ShipmentAddress } from '../../state/shipmentAddresses';
import { AddressFieldSet, formatAddress } from './formatAddress';
import { resolveAustraliaZoneId } from './resolveAustraliaZoneId';

/**
 * Has no country, so each test adds the place it needs.
 */
const ann = { firstName: 'Ann', lastName: 'Berg', addressLine1: 'Storgata 1' };

test.each<[string, Partial<ShipmentAddress>, string]>([
  ['Norway', { zip: '0155', city: 'Oslo' }, 'Storgata 1, 0155 Oslo, Norway'],
  [
    'the United States',
    { countryId: 'US', addressLine2: 'Apt 4', city: 'Austin', stateId: 'TX', zip: '78701' },
    'Storgata 1 Apt 4, Austin, TX 78701, United States',
  ],
  [
    'India',
    { countryId: 'IN', city: 'Bengaluru', stateId: 'KA', zip: '560001' },
    'Storgata 1, Bengaluru, Karnataka 560001, India',
  ],
  [
    'Australia',
    { countryId: 'AU', city: 'Sydney', australiaZoneId: 2, zip: '2000' },
    'Storgata 1, Sydney NSW 2000, Australia',
  ],
  [
    'Canada',
    { countryId: 'CA', city: 'Toronto', provinceId: 'ON', zip: 'M5V 2T6' },
    'Storgata 1, Toronto, ON M5V 2T6, Canada',
  ],
  [
    'Brazil',
    { countryId: 'BR', city: 'São Paulo', stateId: 'SP', zip: '01310-100' },
    'Storgata 1, 01310-100 São Paulo, Brazil',
  ],
])('an address in %s is written as the post there wants it', (_, place, expected) => {
  // NO is only the default: a countryId in the row replaces it, as place is spread last.
  expect(formatAddress({ ...ann, countryId: 'NO', ...place })).toBe(expected);
});

test('a name stands above its address, each part on a line; what is missing leaves no gap', () => {
  const address = { ...ann, countryId: 'NO', zip: '0155', city: 'Oslo' };
  const { NAME_AND_ADDRESS } = AddressFieldSet;
  // The name is followed by a bare line break, the address parts by a comma and a line break.
  expect(formatAddress(address, NAME_AND_ADDRESS, '\n')).toBe(
    'Ann Berg\nStorgata 1,\n0155 Oslo,\nNorway',
  );
  // With only a name there are no stray commas or empty lines.
  expect(formatAddress({ firstName: 'Ann' }, NAME_AND_ADDRESS, '\n')).toBe('Ann');
  expect(formatAddress({ firstName: 'Ann' })).toBe('');
  expect(formatAddress(null)).toBe('');
});

// The postcode picks among the zones of the given state only. 2600 belongs to zone 6 of ACT, so
// with NSW it matches nothing and the state's first zone, 1, is expected; empty or unreadable
// postcodes fall back likewise. Without a state there is no zone.
test.each([
  ['NT', '0900', 19],
  ['NT', '0850', 18],
  ['NT', '', 18],
  ['NSW', '2600', 1],
  ['ACT', ' 2600 ', 6],
  ['QLD', 'abcd', 10],
  ['', '2000', undefined],
])('in %s, postcode "%s" lies in zone %s', (code, zip, id) => {
  expect(resolveAustraliaZoneId(code, zip)).toBe(id);
});
