import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';
import { settings } from '../../settings';
import { links } from '../links';
import type { ReCaptchaViewProps } from './types';
import { whereTo } from './whereTo';

export type * from './types';

/** A text for a script inside a page: it can't end the script. */
const quote = (text: string) => JSON.stringify(text).replaceAll('<', '\\u003c');

const pageOf = (siteKey: string, action: string) => `<!doctype html>
<script src="${settings.botCheckUrl}/recaptcha/api.js?render=${encodeURIComponent(siteKey)}"></script>
<script>
  grecaptcha.ready(() => {
    grecaptcha.execute(${quote(siteKey)}, { action: ${quote(action)} })
      .then((token) => window.ReactNativeWebView.postMessage(token));
  });
</script>`;

/** A bot check that the customer doesn't see: a page of the service's in a hidden web view. */
export function ReCaptchaView({
  siteKey,
  url,
  action = '',
  onExecute,
  containerStyle = styles.behind,
}: ReCaptchaViewProps) {
  const source = useRef({ html: pageOf(siteKey, action), baseUrl: url });
  if (!siteKey) return null;
  return (
    <View aria-hidden importantForAccessibility="no-hide-descendants" style={containerStyle}>
      <WebView
        source={source.current}
        originWhitelist={['*']}
        androidLayerType="software"
        mixedContentMode="always"
        onMessage={({ nativeEvent }) => onExecute(nativeEvent.data)}
        onShouldStartLoadWithRequest={({ url: address }) => {
          const place = whereTo(address, { url, service: settings.botCheckUrl });
          if (place === 'browser') links.open(address).catch(() => {});
          return place === 'inside';
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  behind: { position: 'absolute', width: '100%', height: '100%', zIndex: -1, paddingBottom: 20 },
});
