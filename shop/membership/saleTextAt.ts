/*
 * Finds a text of the sale by its path: two keys have answers of their own, other known words go
 * to say, and the rest gives null.
 */
import { photoAddress } from '../pictures/addresses.ts';
import { isMembershipWord, say } from './words.ts';

/** A text of the members' sale: "config/bm_plus_black_friday/<locale>/<key>". */
export function saleTextAt(path: string, origin: string): string | null {
  // The first part is skipped unread.
  const [, group, locale = '', key = ''] = path.split('/');
  if (group !== 'bm_plus_black_friday') return null;
  if (key === 'bm_plus_black_friday_voucher_code') return 'PLUS50';
  if (key === 'bm_plus_black_friday_modal_header_url') {
    return photoAddress(origin, 'fireworks', 1125);
  }
  return isMembershipWord(key) ? say(key, locale) : null;
}
