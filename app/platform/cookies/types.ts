export interface Cookie {
  name: string;
  value: string;
  /** ISO 8601; without it the cookie ends with the run. */
  expires?: string;
}

/** The cookies that requests and web views share. */
export interface Cookies {
  /** Rejects when a cookie for this origin cannot be set from here. */
  set(origin: string, cookie: Cookie): Promise<void>;
}
