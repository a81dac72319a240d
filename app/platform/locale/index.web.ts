import type { DeviceLocale } from './types';

export type * from './types';

// Reads no more than it needs: the first look at a language's number formats costs a start 50 ms.
export const locale = {
  getLanguageTags: () => [...navigator.languages],
  getCountry() {
    try {
      return new Intl.Locale(navigator.language).region ?? null;
    } catch {
      return null;
    }
  },
  uses24HourClock() {
    const clock = new Intl.DateTimeFormat(navigator.language, { hour: 'numeric' });
    return !clock.resolvedOptions().hour12;
  },
  async getCarrierCountry() {
    throw new Error('A browser has no SIM card');
  },
} satisfies DeviceLocale;
