/*
 * Reads and writes JSON values over HTTP: the path of a value becomes the address of a .json
 * resource.
 */
import { settings } from '../../settings';
import { type HttpInit, http } from '../http';

async function ask(path: string, options: HttpInit = {}) {
  if (!settings.realtimeDatabaseUrl) throw new Error('No realtime database is set up');
  // Each part is encoded by itself, so the slashes stay: "/a b/c" becomes "/a%20b/c". No slash is
  // added between the base and the path, so the path brings its own.
  const place = path.split('/').map(encodeURIComponent).join('/');
  const url = `${settings.realtimeDatabaseUrl}${place}.json`;
  const response = await http.request(url, { credentials: 'same-origin', ...options });
  if (!response.ok) throw new Error(`The realtime database answered ${response.status}`);
  return response.json();
}

export const realtimeDatabase = {
  /** The value under a path such as "/config/enabled_countries"; null when it holds nothing. */
  read: (path: string): Promise<unknown> => ask(path),
  async write(path: string, value: unknown) {
    await ask(path, { method: 'PUT', body: JSON.stringify(value) });
  },
};
