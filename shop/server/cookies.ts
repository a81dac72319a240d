/*
 * Finds a cookie by its exact name; the first match wins, and its value is not decoded.
 */
import type { ShopRequest } from '../types.ts';

export function cookieOf(headers: ShopRequest['headers'], name: string): string | undefined {
  for (const piece of (headers.cookie ?? '').split(';')) {
    const at = piece.indexOf('=');
    if (at > 0 && piece.slice(0, at).trim() === name) return piece.slice(at + 1).trim();
  }
  return undefined;
}
