import { settings } from '../../settings';
import { http } from '../http';
import type { RealtimeDatabase } from './types';

export type * from './types';

export const realtimeDatabase = {
  async read(path) {
    if (!settings.realtimeDatabaseUrl) throw new Error('No realtime database is set up');
    const place = path.split('/').map(encodeURIComponent).join('/');
    const url = `${settings.realtimeDatabaseUrl}${place}.json`;
    const response = await http.request(url, { credentials: 'same-origin' });
    if (!response.ok) throw new Error(`The realtime database answered ${response.status}`);
    return response.json();
  },
} satisfies RealtimeDatabase;
