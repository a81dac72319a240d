/** The same address over an encrypted connection. No hook: callers import it under another name. */
export const useSecure = (url: string) =>
  url.startsWith('https') ? url : url.replace('http', 'https');
