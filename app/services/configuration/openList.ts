import { sharedWhileRunning } from '../../helpers/sharedWhileRunning';
import { http } from '../../platform/http';
import { type EndpointKey, endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';

/**
 * A list of the shop's that needs no login, kept for the run of the app. Whoever asks while it is
 * fetched shares that request; a failed fetch leaves the list as it was.
 */
export function openList<Entry>(endpoint: EndpointKey, method: 'GET' | 'POST', field: string) {
  let entries: Entry[] = [];

  const fetch = sharedWhileRunning(async () => {
    try {
      const response = await http.request(getFullUrl(endpoints[endpoint]), {
        method,
        credentials: 'same-origin',
      });
      if (!response.ok) return [];
      entries = (await response.json()).data?.[field] ?? [];
      return entries;
    } catch {
      return [];
    }
  });

  return {
    fetch,
    current: () => entries,
    /** The list; an empty one is asked for anew. */
    load: async () => (entries.length > 0 ? entries : fetch()),
  };
}
