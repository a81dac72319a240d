import { uploader } from '../../platform/uploader';

/** Lets the uploader, which sends requests of its own, do so as the current customer. */
export const configureCookie = (refreshToken: string) =>
  uploader.configure({ cookie: `RTC=${refreshToken}` });
