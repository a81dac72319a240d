import { type EndpointKey, endpoints } from './endpoints';

/** Whether a URL leads to one of the endpoints, whatever its host and query. */
export const belongsToEndpoint = (url: string, keys: readonly EndpointKey[]) =>
  keys.some((key) => url.includes(endpoints[key]));

/** Whether a URL leads to what the shop keeps for one customer alone. */
export const isCustomersOwn = (url: string) =>
  /\/api\/(customer|payment|rewards|bm-plus|communication|v1\/favourites)\//.test(url);

/** Requests that ask for a login: they carry none, and what they are given stays out of reports. */
export const AUTH_ENDPOINT_KEYS = [
  'login',
  'externalLogin',
  'recoveryRequest',
  'recoveryChangePassword',
  'logout',
  'registerGuest',
  'register',
] as const satisfies EndpointKey[];

/** Here a refused login is the answer to the customer's own input, not the end of a login. */
export const LOGIN_FORM_ENDPOINT_KEYS = [
  'login',
  'externalLogin',
  'recoveryRequest',
  'recoveryChangePassword',
  'register',
] as const satisfies EndpointKey[];
