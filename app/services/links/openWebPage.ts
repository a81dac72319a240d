import { isRemoteUrl } from '../../helpers/isRemoteUrl';
import { NavigationService } from '../../navigation/NavigationService';
import { whenStackIsMounted } from '../../navigation/whenStackIsMounted';
import { isShownInside } from './isShownInside';
import { openExternalUrl } from './openExternalUrl';

/** Shows a page of the web: inside the app if it is one of our own, else in the browser. */
export async function openWebPage(link: string) {
  if (!isRemoteUrl(link)) return;
  if (!isShownInside(link)) return openExternalUrl(link);
  await whenStackIsMounted();
  NavigationService.navigate('WebView', { link });
}
