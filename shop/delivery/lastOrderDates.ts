import { valuesOf } from '../configuration/values.ts';
import { languageTag } from '../countries.ts';
import type { ShopRequest } from '../types.ts';

const DAY = 24 * 60 * 60 * 1000;

/** Days of December on which an order still arrives before Christmas. */
const LAST_DAYS = { normal: 16, express: 20 };

/** By the way of delivery: how many days an order takes. */
export const DURATIONS = { normal: [4, 6], express: [1, 2] } as const;

export const WAYS = ['normal', 'express'] as const;

interface Setting {
  enabled: boolean;
  countries: string[];
  /** A world may live on another day: "2026-12-18". */
  today?: string;
}

const settingOf = ({ db }: ShopRequest) =>
  new Map(valuesOf(db, 'configuration')).get('LAST_ORDER_DATE') as Setting;

const todayOf = (request: ShopRequest) => {
  const { today } = settingOf(request);
  return today ? new Date(`${today}T09:00:00Z`) : new Date();
};

const formats = new Map<string, Intl.DateTimeFormat>();

function format(date: Date, locale: string, month: 'long' | 'short') {
  const key = `${locale} ${month}`;
  const known =
    formats.get(key) ??
    new Intl.DateTimeFormat(languageTag(locale), { day: 'numeric', month, timeZone: 'UTC' });
  formats.set(key, known);
  return known.format(date);
}

/** The coming Christmas's last days for an order. */
export function lastOrderDates(request: ShopRequest) {
  const year = todayOf(request).getUTCFullYear();
  return WAYS.map((type) => {
    const date = new Date(Date.UTC(year, 11, LAST_DAYS[type], 12));
    return {
      type,
      lastOrderDate: format(date, request.locale, 'long'),
      lastOrderDateTimestamp: date.getTime() / 1000,
    };
  });
}

/** 1: today's order arrives before Christmas, 2: only with express delivery, 0: not at all. */
export function lastOrderDateStatus(request: ShopRequest): 0 | 1 | 2 | null {
  const { enabled, countries } = settingOf(request);
  if (!enabled || !countries.includes(request.country.toUpperCase())) return null;
  const today = todayOf(request);
  if (today.getUTCMonth() < 11) return 1;
  const day = today.getUTCDate();
  if (day <= LAST_DAYS.normal) return 1;
  return day <= LAST_DAYS.express ? 2 : 0;
}

/** When an order of today arrives, by the way of delivery. */
export function deliveryDays(request: ShopRequest, names: Record<(typeof WAYS)[number], string>) {
  const today = todayOf(request).getTime();
  const dateIn = (days: number) => new Date(today + days * DAY);
  const day = (days: number) => format(dateIn(days), request.locale, 'short');
  return WAYS.map((type) => {
    const [min, max] = DURATIONS[type];
    return {
      displayedName: names[type],
      minDeliveryDay: day(min),
      maxDeliveryDay: day(max),
      minDeliveryDate: dateIn(min).toISOString().slice(0, 10),
      maxDeliveryDate: dateIn(max).toISOString().slice(0, 10),
    };
  });
}
