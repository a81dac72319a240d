import { locale as device } from '../platform/locale';
import { COUNTRY_TABLE, type CountryEntry, isCountryCode } from './countryTable';
import { PHONE_PREFIXES } from './phonePrefixes';
import { loadTranslationTables } from './resolveTranslationTable';
import { SHOP_HOSTS } from './shopHosts';
import { INCLUDE_VAT_COUNTRIES } from './vat';

/** Once an order is placed, its address keeps state and postcode in these countries. */
export const BLOCKED_STATE_CHANGE_COUNTRY = ['AU', 'CA', 'US'];

let currentLocale = 'en-GB';
let currentCountry = 'GB';
let enabledCountries = Object.keys(COUNTRY_TABLE);

export const getLocale = () => currentLocale;

export const getCountry = () => currentCountry;

/** Await `loadTranslationTables` of the code first, or the next drawing still reads English. */
export function setLocaleLanguage(code: string) {
  currentLocale = code;
  // By it a browser's page is read aloud, and not offered for translation. Our Danish is "dk-DK".
  globalThis.document?.documentElement?.setAttribute('lang', code.replace(/^dk/, 'da'));
}

/** The shop's list, "GB,DE"; an empty one stands for all countries. */
export function setEnabledCountries(list: string) {
  const codes = list.split(',').filter(Boolean);
  enabledCountries = codes.length > 0 ? codes : Object.keys(COUNTRY_TABLE);
}

/** Takes any code: check it with `getAvailableCountry` first. */
export function setLocaleCountry(code: string) {
  currentCountry = code;
}

export const getCountries = () =>
  Object.keys(COUNTRY_TABLE).filter((code) => enabledCountries.includes(code));

export function getAvailableCountry(code?: string | null) {
  const countries = getCountries();
  return [code, currentCountry].find((each) => each && countries.includes(each)) || 'GB';
}

const countryEntry = (code: string): CountryEntry =>
  COUNTRY_TABLE[isCountryCode(code) ? code : 'XX'];

export const getAvailableCountryData = (code?: string | null) =>
  countryEntry(getAvailableCountry(code));

export const getCountryFlag = (code: string) => countryEntry(code).flag;

export async function getCountryFromSIM() {
  try {
    return (await device.getCarrierCountry()).toUpperCase() || currentCountry;
  } catch {
    return currentCountry;
  }
}

/** The shop's host; `alternative` asks for the country's own, whatever the customer's language. */
export const getDomain = (alternative = false): string =>
  (!alternative && SHOP_HOSTS[currentLocale.toUpperCase()]) ||
  SHOP_HOSTS[currentCountry] ||
  SHOP_HOSTS.GB!;

export const showIncludeVATMessage = () => INCLUDE_VAT_COUNTRIES.includes(currentCountry);

export const isCountryWithDisabledThicknessPicker = (code: string) => ['AU', 'NZ'].includes(code);

export const getPhonePrefixes = () => PHONE_PREFIXES;

export const getPhonePrefixesForList = () =>
  Object.values(PHONE_PREFIXES)
    .filter(Boolean)
    .map((prefix) => ({ key: `+${prefix}`, value: `+${prefix}` }));

const languageOf = (tag: string) => tag.split('-')[0];

/** Which of the country's languages the device speaks best; none: the country's first. */
export function getLocaleOfDevice(code: string) {
  const { locales } = countryEntry(code);
  const spoken = device.getLanguageTags().map(languageOf);
  const known = spoken.map((language) => locales.find((each) => languageOf(each) === language));
  return known.find(Boolean) ?? locales[0];
}

/** Settles country and locale from the device. */
export async function initLocale(readEnabledCountries: () => Promise<string>) {
  const languageTag = device.getLanguageTags()[0] ?? '';
  const deviceCountry = device.getCountry();

  const country = deviceCountry || languageTag.split('-')[1] || '';
  // On their way while the shop answers; nearly always they are the ones that it takes.
  if (isCountryCode(country)) loadTranslationTables(getLocaleOfDevice(country));

  setEnabledCountries(await readEnabledCountries());

  currentCountry = getCountries().includes(country) ? country : 'GB';
  const locale = getLocaleOfDevice(currentCountry);
  await loadTranslationTables(locale);
  setLocaleLanguage(locale);
}
