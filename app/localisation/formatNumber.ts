import { getLocale } from './locale';

/** "48,5" in most languages. Our Danish is "dk-DK". */
export const formatNumber = (value: number, options?: Intl.NumberFormatOptions) =>
  value.toLocaleString(getLocale().replace(/^dk/, 'da'), options);

/** "40%", in many languages with a blank. */
export const formatPercent = (value: number) =>
  formatNumber(value / 100, { style: 'percent', maximumFractionDigits: 1 });
