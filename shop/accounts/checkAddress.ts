/** An address as the shop keeps it. */
export interface ShipmentAddress {
  firstName: string;
  lastName: string;
  addressLine1: string;
  addressLine2: string;
  zip: string;
  city: string;
  countryId: string;
  stateId: string;
  provinceId: string;
  australiaZoneId: number | null;
  phonePrefix: string;
  phoneNumber: string;
  codiceFiscale: string;
}

const TEXTS = [
  'firstName',
  'lastName',
  'addressLine1',
  'addressLine2',
  'zip',
  'city',
  'countryId',
  'stateId',
  'provinceId',
  'phonePrefix',
  'phoneNumber',
  'codiceFiscale',
] as const;

export function readAddress(fields: Record<string, unknown>): ShipmentAddress {
  const texts = TEXTS.map((name) => {
    const value = fields[name];
    return [name, typeof value === 'string' ? value.trim().slice(0, 200) : ''];
  });
  const zone = Number(fields.australiaZoneId);
  return { ...Object.fromEntries(texts), australiaZoneId: zone || null };
}

const listed = (codes: string) => codes.split(' ');

const STATES: Record<string, string[]> = {
  US: listed(
    'AK AL AR AS AZ CA CO CT DC DE FL FM GA GU HI IA ID IL IN KS KY LA MA MD ME MH MI MN MO MP MS MT NC ND NE NH NJ NM NV NY OH OK OR PA PR PW RI SC SD TN TX UM UT VA VI VT WA WI WV WY',
  ),
  BR: listed('AC AL AP AM BA CE DF ES GO MA MT MS MG PA PB PR PE PI RJ RN RS RO RR SC SP SE TO'),
  IN: listed(
    'AN AP AR AS BR CG CH DD DL DN GA GJ HP HR JH JK KA KL LD MH ML MN MP MZ NL OD PB PY RJ SK TN TR TS UK UP WB',
  ),
};

/** By the letter with which a postcode begins. Nunavut shares its letter with the north-west. */
const PROVINCES: Record<string, string> = {
  AB: 'T',
  BC: 'V',
  MB: 'R',
  NB: 'E',
  NL: 'A',
  NT: 'X',
  NS: 'B',
  NU: 'X',
  ON: 'KLMNP',
  PE: 'C',
  QC: 'GHJ',
  SK: 'S',
  YT: 'Y',
};

/** First and last postcode of each zone, and its state; its id counts from 1. */
const AUSTRALIAN_ZONES = [
  [1000, 1999, 'NSW'],
  [2000, 2599, 'NSW'],
  [2620, 2898, 'NSW'],
  [2921, 2999, 'NSW'],
  [200, 299, 'ACT'],
  [2600, 2619, 'ACT'],
  [2900, 2920, 'ACT'],
  [3000, 3999, 'VIC'],
  [8000, 8999, 'VIC'],
  [4000, 4999, 'QLD'],
  [9000, 9999, 'QLD'],
  [5000, 5799, 'SA'],
  [5800, 5999, 'SA'],
  [6000, 6797, 'WA'],
  [6800, 6999, 'WA'],
  [7000, 7799, 'TAS'],
  [7800, 7999, 'TAS'],
  [800, 899, 'NT'],
  [900, 999, 'NT'],
] as const;

const FOUR = /^\d{4}$/;
const FIVE = /^\d{5}$/;

/** Countries whose postcodes the shop knows; elsewhere it takes what it gets. */
const POSTCODES: Record<string, RegExp> = {
  US: /^\d{5}(-?\d{4})?$/,
  BR: /^\d{5}-?\d{3}$/,
  IN: /^[1-9]\d{2} ?\d{3}$/,
  CA: /^[A-Z]\d[A-Z] ?\d[A-Z]\d$/i,
  GB: /^[A-Z]{1,2}\d[A-Z\d]? ?\d[A-Z]{2}$/i,
  NL: /^\d{4} ?[A-Z]{2}$/i,
  PL: /^\d{2}-?\d{3}$/,
  PT: /^\d{4}(-?\d{3})?$/,
  SE: /^\d{3} ?\d{2}$/,
  CZ: /^\d{3} ?\d{2}$/,
  SG: /^\d{6}$/,
  ...Object.fromEntries(listed('AU NZ NO DK BE AT CH').map((code) => [code, FOUR])),
  ...Object.fromEntries(listed('IT DE FR ES').map((code) => [code, FIVE])),
};

/** Six letters of the names, the birthday, the place, and a letter that checks them. */
const CODICE_FISCALE = /^[A-Z]{6}[\dL-V]{2}[A-EHLMPRST][\dL-V]{2}[A-Z][\dL-V]{3}[A-Z]$/i;

const NEEDED = [
  ['firstname', 'firstName'],
  ['lastname', 'lastName'],
  ['address_line_1', 'addressLine1'],
  ['city', 'city'],
] as const;

function isZipWrong({ zip, countryId, provinceId, australiaZoneId }: ShipmentAddress) {
  if (POSTCODES[countryId]?.test(zip) === false) return true;
  if (countryId === 'CA' && provinceId in PROVINCES) {
    return !PROVINCES[provinceId]?.includes(zip.charAt(0).toUpperCase());
  }
  const zone = countryId === 'AU' && AUSTRALIAN_ZONES[(australiaZoneId ?? 0) - 1];
  return zone && (Number(zip) < zone[0] || Number(zip) > zone[1]);
}

/** What is wrong with an address: the name of each field, and the key of the text that says so. */
export function findMistakes(address: ShipmentAddress): [reference: string, text: string][] {
  const { countryId, stateId, provinceId, australiaZoneId, zip, codiceFiscale } = address;
  const { phonePrefix, phoneNumber } = address;
  const mistakes: [string, string][] = NEEDED.filter(([, field]) => !address[field]).map(
    ([reference]) => [reference, 'address_missing'],
  );
  const add = (isWrong: unknown, reference: string, text: string) => {
    if (isWrong) mistakes.push([reference, text]);
  };
  add(!/^[A-Z]{2}$/.test(countryId), 'country_id', 'address_missing');
  add(STATES[countryId]?.includes(stateId) === false, 'state_id', 'address_missing');
  add(countryId === 'CA' && !(provinceId in PROVINCES), 'province_id', 'address_missing');
  add(
    countryId === 'AU' && !AUSTRALIAN_ZONES[(australiaZoneId ?? 0) - 1],
    'australia_zone_id',
    'address_missing',
  );
  // Ireland and some others do without.
  if (!zip) add(countryId in POSTCODES, 'zip', 'address_missing');
  else add(isZipWrong(address), 'zip', 'address_zip');
  add(
    countryId === 'IT' && codiceFiscale && !CODICE_FISCALE.test(codiceFiscale),
    'codice_fiscale',
    'address_tax_code',
  );
  // Only couriers need to call.
  const digits = phoneNumber.replace(/[\s()./-]/g, '');
  add(phoneNumber && !/^\d{5,14}$/.test(digits), 'phone_number', 'address_phone');
  add(phoneNumber && !/^\+\d{1,4}$/.test(phonePrefix), 'phone_prefix', 'address_missing');
  return mistakes;
}

/** The town as it is written on a letter, with its state where the country's post wants it. */
export function placeLineOf({
  city,
  zip,
  countryId,
  stateId,
  provinceId,
  australiaZoneId,
}: Pick<
  ShipmentAddress,
  'city' | 'zip' | 'countryId' | 'stateId' | 'provinceId' | 'australiaZoneId'
>): string {
  if (countryId === 'AU')
    return `${city} ${AUSTRALIAN_ZONES[(australiaZoneId ?? 0) - 1]?.[2]} ${zip}`;
  if (countryId === 'CA') return `${city}, ${provinceId} ${zip}`;
  return ['US', 'IN'].includes(countryId) ? `${city}, ${stateId} ${zip}` : `${zip} ${city}`.trim();
}
