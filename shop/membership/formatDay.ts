import { languageTag } from '../countries.ts';

/** A day as people write it: "13 January 2027". */
export const formatDay = (time: number, locale: string): string =>
  new Intl.DateTimeFormat(languageTag(locale), {
    dateStyle: 'long',
    timeZone: 'UTC',
  }).format(time);
