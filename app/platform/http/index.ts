import { fetchWithResponseUrl } from './fetchWithResponseUrl';

export type * from './types';
export { fetchWithResponseUrl };

/** The phone's `fetch` and the browser's both know cookies, redirects and the final address. */
export const http = { request: fetchWithResponseUrl };
