/*
 * Shows the address given in the route parameters under the shared web page header.
 */
import type { ScreenProps } from '../../navigation/ScreenProps';
import { WebPage } from '../../platform/webPage';
import { useWebPageFrame } from './useWebPageFrame';

/** Any page of the web. */
export default function WebView({ route }: ScreenProps<'WebView'>) {
  // Without a link nothing is rendered, and the header has no browser button.
  const address = route.params?.link ?? '';
  useWebPageFrame(address);
  return address ? <WebPage uri={address} label={address} style={{ flex: 1 }} /> : null;
}
