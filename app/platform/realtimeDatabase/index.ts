import { settings } from '../../settings';
import { type HttpInit, http } from '../http';
import type { RealtimeDatabase } from './types';

export type * from './types';

async function ask(path: string, options: HttpInit = {}) {
  if (!settings.realtimeDatabaseUrl) throw new Error('No realtime database is set up');
  const place = path.split('/').map(encodeURIComponent).join('/');
  const url = `${settings.realtimeDatabaseUrl}${place}.json`;
  const response = await http.request(url, { credentials: 'same-origin', ...options });
  if (!response.ok) throw new Error(`The realtime database answered ${response.status}`);
  return response.json();
}

export const realtimeDatabase = {
  read: (path) => ask(path),
  async write(path, value) {
    await ask(path, { method: 'PUT', body: JSON.stringify(value) });
  },
} satisfies RealtimeDatabase;
