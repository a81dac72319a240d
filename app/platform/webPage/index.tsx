import { WebView } from 'react-native-webview';
import type { WebPageProps } from './types';

export const WebPage = ({ uri, label, style }: WebPageProps) => (
  <WebView source={{ uri }} startInLoadingState accessibilityLabel={label} style={style} />
);
