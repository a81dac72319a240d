/** A day as people write it: "13 January 2027". */
export const formatDay = (time: number, locale: string): string =>
  new Intl.DateTimeFormat(locale === 'dk-DK' ? 'da-DK' : locale.replace('XX', 'GB'), {
    dateStyle: 'long',
    timeZone: 'UTC',
  }).format(time);
