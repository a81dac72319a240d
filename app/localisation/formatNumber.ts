import { getLocale } from './locale';

/** "48,5" in most languages. Our Danish is "dk-DK". */
export const formatNumber = (value: number) =>
  value.toLocaleString(getLocale().replace(/^dk/, 'da'));
