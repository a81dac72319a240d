import { links } from '../../platform/links';
import { followLink } from './followLink';
import { APP_LINK, queryOf, withoutQuery } from './linkParts';

/** Opens the screen of the link that started the app. */
export async function appsFlyerInitDeepLinking() {
  const url = await links.getLaunchLink();
  if (!url) return;
  const query = queryOf(url);
  followLink(query.af_dp ?? (url.startsWith(APP_LINK) ? withoutQuery(url) : url), query);
}
