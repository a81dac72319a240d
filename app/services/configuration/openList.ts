import { sharedWhileRunning } from '../../helpers/sharedWhileRunning';
import { SECOND } from '../../helpers/timeUnits';
import { getLocale } from '../../localisation/locale';
import { http } from '../../platform/http';
import { type EndpointKey, endpoints } from '../api/endpoints';
import { getFullUrl } from '../api/getFullUrl';

/** Designs wait for it before they open. */
const TIME_OUT = 10 * SECOND;

/**
 * A list of the shop's that needs no login, kept until the customer chooses another country. Whoever
 * asks while it is fetched shares that request; a failed fetch leaves the list as it was.
 */
export function openList<Entry>(endpoint: EndpointKey, method: 'GET' | 'POST', field: string) {
  let list: { locale?: string; entries: Entry[] } = { entries: [] };
  const current = () => (list.locale === getLocale() ? list.entries : []);

  const fetch = sharedWhileRunning(async () => {
    const locale = getLocale();
    const response = await http.request(getFullUrl(endpoints[endpoint]), {
      method,
      credentials: 'same-origin',
      timeout: TIME_OUT,
    });
    const entries: Entry[] | undefined = response.ok && (await response.json()).data?.[field];
    if (!entries) throw new Error(`The shop answered ${response.status} without a list`);
    if (locale === getLocale()) list = { locale, entries };
    return entries;
  }, getLocale);

  return {
    /** Asks the shop; fails when it doesn't say. */
    fetch,
    current,
    /** The list; an empty one is asked for anew, and stays empty when it can't be had. */
    load: async () => (current().length > 0 ? current() : fetch().catch((): Entry[] => [])),
  };
}
