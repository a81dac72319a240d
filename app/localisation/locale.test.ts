/*
 * Runs the choice of country and locale against a device whose answers are spied on, then the
 * lookups that depend on that choice. Country, locale and enabled shops are module state that
 * outlives a test, so each test sets what it relies on, through `start` or the setters.
 */
import { locale as device } from '../platform/locale';
import {
  getAvailableCountry,
  getCountries,
  getCountry,
  getCountryFlag,
  getCountryFromSIM,
  getDomain,
  getLocale,
  getPhonePrefixesForList,
  initLocale,
  setLocaleCountry,
  setLocaleLanguage,
} from './locale';

/**
 * Settles everything anew from one device: `tags` are its languages, the best first and parted by
 * blanks, and an empty `enabled` opens all shops.
 */
async function start(tags: string, country: string | null, enabled = '') {
  // Splitting an empty text gives one empty tag; the filter turns that into a device without
  // languages.
  jest.spyOn(device, 'getLanguageTags').mockReturnValue(tags.split(' ').filter(Boolean));
  jest.spyOn(device, 'getCountry').mockReturnValue(country);
  await initLocale(async () => enabled);
  return [getCountry(), getLocale()];
}

// The first language that the country offers wins: for "en-GB nl-NL fr-FR" in BE, English finds
// nothing and Dutch gives "nl-BE". Without a device country the tag's region counts, as for
// "sv-SE". The last row falls back to GB although only DE and AT are open.
test.each([
  ['en-US', 'BE', '', ['BE', 'fr-BE']],
  ['nl-BE', 'BE', '', ['BE', 'nl-BE']],
  ['en-GB nl-NL fr-FR', 'BE', '', ['BE', 'nl-BE']],
  ['fr-CA en-CA', 'CA', '', ['CA', 'fr-CA']],
  ['fr', 'CH', '', ['CH', 'fr-CH']],
  ['sv-SE', null, '', ['SE', 'sv-SE']],
  ['ja-JP', 'JP', '', ['GB', 'en-GB']],
  ['', null, '', ['GB', 'en-GB']],
  ['fr-FR', 'FR', 'DE,AT', ['GB', 'en-GB']],
])('a phone in %s (%s), with the shops "%s" open', async (...row) => {
  const [tags, country, enabled, expected] = row;
  expect(await start(tags, country, enabled)).toEqual(expected);
});

test('only enabled countries that exist are on offer, in the order of the table', async () => {
  // The empty entry is dropped at once; "ZZ" is kept in the list but matches no row of the table.
  await start('de-DE', 'DE', 'DE,AT,,ZZ');
  expect(getCountries()).toEqual(['AT', 'DE']);
  // FR is closed, so the current country, DE, takes its place.
  expect([getAvailableCountry('AT'), getAvailableCountry('FR')]).toEqual(['AT', 'DE']);
  // Now the current country is closed as well, which leaves the last resort, GB.
  setLocaleCountry('FR');
  expect(getAvailableCountry('PL')).toBe('GB');
  await start('de-DE', 'DE');
  expect(getCountries()).toHaveLength(25);
});

test('the SIM names the country, or else the current one stays', async () => {
  setLocaleCountry('NL');
  const carrier = jest.spyOn(device, 'getCarrierCountry').mockResolvedValue('be');
  expect(await getCountryFromSIM()).toBe('BE');
  // A rejected lookup is caught and answered with the current country.
  carrier.mockRejectedValue(new Error('no SIM'));
  expect(await getCountryFromSIM()).toBe('NL');
});

// Only locales of countries with several languages have a host of their own; "de-DE" finds none
// and takes its country's. JP has neither and ends at GB.
test.each([
  ['fr-BE', 'BE', false, 'localhost/be/fr'],
  ['fr-BE', 'BE', true, 'localhost/be'],
  ['de-DE', 'DE', false, 'localhost/de'],
  ['en-XX', 'XX', false, 'localhost/xx'],
  ['ja-JP', 'JP', false, 'localhost/gb'],
])('the shop of %s in %s', (locale, country, alternative, host) => {
  setLocaleLanguage(locale);
  setLocaleCountry(country);
  expect(getDomain(alternative)).toBe(host);
});

test('a country without a flag has that of the international shop', () => {
  expect(getCountryFlag('JP')).toBe(getCountryFlag('XX'));
  // An inherited name must not pass for a country code.
  expect(getCountryFlag('toString')).toBe(getCountryFlag('XX'));
});

test('the list of prefixes leaves out countries without one and keeps shared ones', () => {
  const prefixes = getPhonePrefixesForList().map(({ value }) => value);
  expect(prefixes).toHaveLength(59);
  expect(prefixes.filter((prefix) => prefix === '+1')).toHaveLength(2);
});

test("the browser's page says which language it is in", () => {
  const pageLanguage = (locale: string) => {
    setLocaleLanguage(locale);
    return document.documentElement.lang;
  };
  expect(['fr-BE', 'dk-DK'].map(pageLanguage)).toEqual(['fr-BE', 'da-DK']);
});
