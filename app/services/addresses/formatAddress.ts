import { tr } from '../../localisation/tr';
import type { ShipmentAddress } from '../../state/shipmentAddresses';
import type { TextKey } from '../../translations/en-XX';
import { AU_ZONES } from './AU_ZONES';
import { IN_STATES } from './states';

export enum AddressFieldSet {
  ADDRESS_ONLY = 0,
  NAME_ONLY = 1,
  NAME_AND_ADDRESS = 2,
}

type Piece = string | null | undefined;

const joined = (separator: string, pieces: Piece[]) => pieces.filter(Boolean).join(separator);
const words = (...pieces: Piece[]) => joined(' ', pieces);

/** How the post of each country wants it. */
function placeOf(address: Partial<ShipmentAddress>): Piece[] {
  const { city, zip, stateId, provinceId, australiaZoneId } = address;
  switch (address.countryId) {
    case 'IN':
      return [city, words(IN_STATES[stateId ?? ''], zip)];
    case 'US':
      return [city, words(stateId, zip)];
    case 'CA':
      return [city, words(provinceId, zip)];
    case 'AU':
      return [words(city, AU_ZONES[australiaZoneId ?? 0]?.code, zip)];
    default:
      return [words(zip, city)];
  }
}

/** The name and each part of an address on a line of its own, as on a parcel. */
export function listAddressLines(address: Partial<ShipmentAddress>): string[] {
  const { firstName, lastName, addressLine1, addressLine2, countryId } = address;
  return [
    words(firstName, lastName),
    addressLine1,
    addressLine2,
    joined(', ', placeOf(address)),
    countryId && tr(`country.${countryId}` as TextKey),
  ].filter((line): line is string => Boolean(line));
}

/** Writes an address as text. The separator stands between the parts of a name with its address. */
export function formatAddress(
  address: Partial<ShipmentAddress> | null | undefined,
  fieldSet = AddressFieldSet.ADDRESS_ONLY,
  separator = ' ',
): string {
  if (!address) return '';
  const { firstName, lastName, addressLine1, addressLine2, countryId } = address;
  const name = words(firstName, lastName);
  if (fieldSet === AddressFieldSet.NAME_ONLY) return name;
  const parts = [
    words(addressLine1, addressLine2),
    ...placeOf(address),
    countryId && tr(`country.${countryId}` as TextKey),
  ];
  return fieldSet === AddressFieldSet.ADDRESS_ONLY
    ? joined(', ', parts)
    : joined(separator, [name, joined(`,${separator}`, parts)]);
}
