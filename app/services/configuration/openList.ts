import { sharedWhileRunning } from '../../helpers/sharedWhileRunning';
import { getLocale } from '../../localisation/locale';
import { http } from '../../platform/http';
import { type EndpointKey, endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';

/**
 * A list of the shop's that needs no login, kept until the customer chooses another country. Whoever
 * asks while it is fetched shares that request; a failed fetch leaves the list as it was.
 */
export function openList<Entry>(endpoint: EndpointKey, method: 'GET' | 'POST', field: string) {
  let list: { locale?: string; entries: Entry[] } = { entries: [] };
  const current = () => (list.locale === getLocale() ? list.entries : []);

  const fetch = sharedWhileRunning(async () => {
    const locale = getLocale();
    try {
      const response = await http.request(getFullUrl(endpoints[endpoint]), {
        method,
        credentials: 'same-origin',
      });
      if (!response.ok) return [];
      const entries: Entry[] = (await response.json()).data?.[field] ?? [];
      if (locale === getLocale()) list = { locale, entries };
      return entries;
    } catch {
      return [];
    }
  }, getLocale);

  return {
    fetch,
    current,
    /** The list; an empty one is asked for anew. */
    load: async () => (current().length > 0 ? current() : fetch()),
  };
}
