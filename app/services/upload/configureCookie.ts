import { uploader } from '../../platform/uploader';

let isConfigured = false;

/** Whether the uploader knows a login, the stored one or a new one, since the app was started. */
export const isCookieConfigured = () => isConfigured;

/** Lets the uploader, which sends requests of its own, do so as the current customer. */
export function configureCookie(refreshToken: string) {
  uploader.configure({ cookie: `RTC=${refreshToken}` });
  isConfigured = true;
}
