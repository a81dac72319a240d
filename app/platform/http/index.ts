import { fetchWithResponseUrl } from './fetchWithResponseUrl';
import type { Http } from './types';

export type * from './types';
export { fetchWithResponseUrl };

/** The phone's `fetch` and the browser's both know cookies, redirects and the final address. */
export const http = { request: fetchWithResponseUrl } satisfies Http;
