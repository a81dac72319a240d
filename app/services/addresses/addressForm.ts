/*
 * Holds the rules of the address form apart from any screen: its fields, its opening values, which
 * of them are locked, and how the shop's errors map onto it. ADDRESS_FIELDS is the base: the types
 * derive from it, and openAddressForm walks it to fill every field.
 */
import { BLOCKED_STATE_CHANGE_COUNTRY } from '../../localisation/locale';
import type { RouteParams } from '../../navigation/RouteParams';
import { ADDRESS_LIMITATION_COUNTRIES } from '../../state/global';
import type { RootState } from '../../state/types';
import { AU_ZONES } from './AU_ZONES';
import { phonePrefixOf } from './phonePrefixOf';

/** What is typed or chosen, as it stands in the form from top to bottom. */
export const ADDRESS_FIELDS = [
  'firstName',
  'lastName',
  'addressLine1',
  'addressLine2',
  'stateId',
  'provinceId',
  'zoneCode',
  'codiceFiscale',
  'zip',
  'city',
  'countryId',
  'phonePrefix',
  'phoneNumber',
] as const;

export type AddressField = (typeof ADDRESS_FIELDS)[number];
/**
 * Every field is text, never undefined; only the id can be null, for an address that has none yet.
 */
export type AddressForm = Record<AddressField, string> & { shipmentAddressId: number | null };
export type AddressErrors = Partial<Record<AddressField, string>>;

/**
 * From the shop's names to those of the form. A new field needs an entry here, or its errors are
 * dropped.
 */
const REFERENCES: Record<string, AddressField> = {
  firstname: 'firstName',
  lastname: 'lastName',
  address_line_1: 'addressLine1',
  address_line_2: 'addressLine2',
  country_id: 'countryId',
  state_id: 'stateId',
  province_id: 'provinceId',
  australia_zone_id: 'zoneCode',
  zip: 'zip',
  city: 'city',
  phone_number: 'phoneNumber',
  phone_prefix: 'phonePrefix',
  codice_fiscale: 'codiceFiscale',
};

/** What the shop found wrong, by field. */
export function mapErrorToState(error: unknown): AddressErrors {
  // Accepts whatever was thrown, even null; without a list of details the result is empty.
  const { details } = (error ?? {}) as { details?: unknown };
  const errors: AddressErrors = {};
  for (const { reference, message } of Array.isArray(details) ? details : []) {
    // Object.hasOwn keeps out inherited names such as constructor, which a plain lookup would
    // find.
    const field = Object.hasOwn(REFERENCES, reference) && REFERENCES[reference as string];
    // When a field is named twice, the last message stays.
    if (field) errors[field] = message;
  }
  return errors;
}

type Params = RouteParams['EditAddress'];

/** The form as it opens: the given address, else an empty one of the logged-in customer. */
export function openAddressForm(params: Params, { global, user }: RootState): AddressForm {
  const { shipmentAddress } = params ?? {};
  const { firstName, lastName } = user.user;
  // Order matters: the given address overrides the customer's name and country, and zoneCode comes
  // last because it is derived. Zone 2 gives NSW; no zone gives undefined, which becomes an empty
  // string below.
  const start: Record<string, unknown> = {
    firstName,
    lastName,
    countryId: global.supportedCountries.includes(global.country) ? global.country : 'NO',
    ...shipmentAddress,
    zoneCode: AU_ZONES[shipmentAddress?.australiaZoneId ?? 0]?.code,
  };
  // Drops whatever is not a form field and turns numbers into text.
  const form = Object.fromEntries(
    ADDRESS_FIELDS.map((field) => [field, String(start[field] ?? '')]),
  ) as Record<AddressField, string>;
  return {
    ...form,
    phonePrefix: form.phonePrefix || phonePrefixOf(form.countryId),
    shipmentAddressId: shipmentAddress?.shipmentAddressId ?? null,
  };
}

/** A placed order stays in its country, and in some countries in its state. */
export function whatCanChange(params: Params, country: string) {
  // Without parameters this is false, so the order sets no limits.
  const isPlaced = params?.fromRouteName === 'OrderDetails';
  // Looks at the country of the given address, whereas canChangeCountry goes by the country
  // argument.
  const isBound = BLOCKED_STATE_CHANGE_COUNTRY.includes(params?.shipmentAddress?.countryId ?? '');
  const canChangeState = !(isPlaced && isBound);
  return {
    canChangeCountry: !isPlaced && !ADDRESS_LIMITATION_COUNTRIES.includes(country),
    canChangeState,
    canChangeZip: canChangeState,
  };
}
