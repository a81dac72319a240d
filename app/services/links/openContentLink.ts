import { links } from '../../platform/links';
import { APP_LINK } from './linkParts';

const hasScheme = (link: string) => /^[a-z][a-z\d+.-]*:/i.test(link);

/**
 * Opens a link that the shop's editors set. Their links to the app's own screens come without its
 * scheme ("select-family?categoryId=312"). One that nothing opens is passed over.
 */
export const openContentLink = (link: string) =>
  links.open(hasScheme(link) ? link : `${APP_LINK}${link}`).catch(() => {});
