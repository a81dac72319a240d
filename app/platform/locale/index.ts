import { getIsoCountryCodeAsync } from 'expo-cellular';
import { getCalendars, getLocales } from 'expo-localization';
import type { DeviceLocale } from './types';

export type * from './types';

export const locale = {
  getLanguageTags: () => getLocales().map(({ languageTag }) => languageTag),
  getCountry: () => getLocales()[0]?.regionCode ?? null,
  uses24HourClock: () => getCalendars()[0]?.uses24hourClock ?? true,
  async getCarrierCountry() {
    const country = await getIsoCountryCodeAsync();
    // iOS answers "--" when it keeps the carrier to itself.
    if (!country || !/^[a-z]{2}$/i.test(country)) throw new Error('No carrier names a country');
    return country;
  },
} satisfies DeviceLocale;
