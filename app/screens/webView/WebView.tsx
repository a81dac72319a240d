/*
 * Passes the route's link to WebPageScreen, or an empty string without one.
 */
import { WebPageScreen } from '../../components/webPage/WebPageScreen';
import type { ScreenProps } from '../../navigation/ScreenProps';

export default ({ route }: ScreenProps<'WebView'>) => (
  <WebPageScreen uri={route.params?.link ?? ''} />
);
