import { links } from '../../platform/links';
import { handleDeepLink } from './handleDeepLink';
import { APP_LINK, queryOf, withoutQuery } from './linkParts';

/** Opens the screen of the link that started the app. */
export async function appsFlyerInitDeepLinking() {
  const url = await links.getLaunchLink();
  if (!url) return;
  const query = queryOf(url);
  handleDeepLink(query.af_dp ?? (url.startsWith(APP_LINK) ? withoutQuery(url) : url), query);
}
