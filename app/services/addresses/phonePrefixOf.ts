import { getPhonePrefixes } from '../../localisation/locale';

/** With its plus sign; nothing for a country whose prefix is not known. */
export function phonePrefixOf(countryId: string): string {
  const prefix = (getPhonePrefixes() as Record<string, string>)[countryId];
  return prefix ? `+${prefix}` : '';
}
