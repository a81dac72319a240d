import { useImperativeHandle, useMemo, useRef } from 'react';
import { WebView } from 'react-native-webview';
import { links } from '../links';
import type { WebPageProps } from './types';

export type * from './types';

const BLUR = 'document.activeElement && document.activeElement.blur(); true;';

export function WebPage({
  ref,
  uri,
  label,
  isPrivate = false,
  isAboveApp = false,
  is3D = false,
  isShownHere,
  onLoad,
  onFail,
  onMessage,
  style,
}: WebPageProps) {
  const view = useRef<WebView<object>>(null);
  const canGoBack = useRef(false);
  const source = useMemo(() => ({ uri }), [uri]);

  useImperativeHandle(
    ref,
    () => ({
      goBack() {
        if (canGoBack.current) view.current?.goBack();
        return canGoBack.current;
      },
      reload: () => view.current?.reload(),
      blur: () => view.current?.injectJavaScript(BLUR),
    }),
    [],
  );

  return (
    <WebView
      ref={view}
      source={source}
      accessibilityLabel={label}
      incognito={isPrivate}
      allowsBackForwardNavigationGestures={isAboveApp}
      mixedContentMode={isAboveApp ? 'always' : 'never'}
      bounces={false}
      androidLayerType={is3D ? 'none' : 'software'}
      // The package asks the system first, which denies all schemes that the app doesn't list.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => {
        if (!/^(https?|about):/i.test(url)) {
          links.open(url).catch(() => {});
          return false;
        }
        if (!isTopFrame || /^about:/i.test(url) || !isShownHere || isShownHere(url)) return true;
        links.openPage(url).catch(() => {});
        return false;
      }}
      onNavigationStateChange={({ canGoBack: hasBefore, url }) => {
        canGoBack.current = hasBefore;
        // Android goes on by itself when the app is too busy to answer.
        if (!isShownHere || !/^https?:/i.test(url) || isShownHere(url)) return;
        view.current?.stopLoading();
        onFail?.();
      }}
      onLoad={onLoad}
      onError={() => onFail?.()}
      onHttpError={() => onFail?.()}
      onContentProcessDidTerminate={() => onFail?.(true)}
      onRenderProcessGone={() => onFail?.(true)}
      onMessage={onMessage && (({ nativeEvent }) => onMessage(nativeEvent.data, nativeEvent.url))}
      style={style}
    />
  );
}
