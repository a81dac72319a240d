import { useRef } from 'react';
import { WebView } from 'react-native-webview';
import type { SignInViewProps } from './types';

export type * from './types';

const TELL_TEXT = 'window.ReactNativeWebView.postMessage(document.body.innerText); true;';

export function SignInView({ address, onNavigate, onText }: SignInViewProps) {
  const source = useRef({ uri: address });
  return (
    <WebView
      source={source.current}
      androidLayerType="software"
      scalesPageToFit
      startInLoadingState
      injectedJavaScript={TELL_TEXT}
      onNavigationStateChange={({ url }) => onNavigate(url)}
      onMessage={({ nativeEvent }) => onText(nativeEvent.data)}
    />
  );
}
