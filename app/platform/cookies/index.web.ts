import type { Cookies } from './types';

export type * from './types';

export const cookies = {
  async set(origin, { name, value, expires }) {
    if (new URL(origin).host !== location.host) {
      throw new Error(`A page of ${location.host} sets no cookie for ${origin}`);
    }
    const end = expires ? `; expires=${new Date(expires).toUTCString()}` : '';
    // biome-ignore lint/suspicious/noDocumentCookie: the Cookie Store API is missing in two browsers
    document.cookie = `${name}=${value}; path=/${end}`;
  },
} satisfies Cookies;
