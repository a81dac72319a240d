/** Whether a host, which may have a port or a path behind it, is the computer on which this runs. */
export const isThisMachine = (host: string) =>
  /^(localhost|127\.0\.0\.1|\[::1\])(:|\/|$)/.test(host);
