import { isRemoteUrl } from '../../helpers/isRemoteUrl';
import { NavigationService } from '../../navigation/NavigationService';
import { whenStackIsMounted } from '../../navigation/whenStackIsMounted';

/**
 * Shows a page of the web inside the app, where nobody sees its address. Which pages may open so is
 * decided here, for all who have one to show.
 */
export async function openWebPage(link: string) {
  if (!isRemoteUrl(link)) return;
  await whenStackIsMounted();
  NavigationService.navigate('WebView', { link });
}
