import { useEffect, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { useLatest } from '../../helpers/useLatest';
import type { WebPageProps } from './types';

export type * from './types';

type PageWindow = Window & {
  navigation?: { canGoBack: boolean; currentEntry?: { index: number } };
};

/** Browsers show nothing of a page that has another origin, and of their own page for a failure. */
function readable(frame: HTMLIFrameElement | null): PageWindow | undefined {
  try {
    return frame?.contentDocument ? (frame.contentWindow as PageWindow) : undefined;
  } catch {
    return undefined;
  }
}

/** Frames say that they have loaded, whatever has come. */
async function hasArrived(frame: HTMLIFrameElement | null, uri: string) {
  const page = readable(frame);
  // An address of this very site that leads to another one.
  if (!page && new URL(uri).origin === location.origin) return false;
  if (page) {
    const [answer] = page.performance.getEntriesByType('navigation');
    // 0 and undefined: the browser doesn't say.
    return ((answer as { responseStatus?: number } | undefined)?.responseStatus || 200) < 400;
  }
  const options = { method: 'HEAD', mode: 'no-cors' } as const;
  return fetch(uri, options).then(
    () => true,
    () => false,
  );
}

/**
 * Some browsers keep the pages of a frame that is gone: each would cost one press of "back" at which
 * nothing happens.
 */
function leaveHistory(depth: number) {
  if (depth === 0) return;
  const { length } = history;
  setTimeout(() => {
    if (history.length === length) history.go(-depth);
  });
}

/** A link to elsewhere opens in a tab of its own, where its address is seen. */
function sendLinksOutside(page: PageWindow, isShownHere: (address: string) => boolean) {
  const look = ({ target }: MouseEvent) => {
    const link = (target as Element).closest('a');
    if (link && /^https?:/.test(link.protocol) && !isShownHere(link.href)) link.target = '_blank';
  };
  page.document.addEventListener('click', look, true);
}

export function WebPage({
  ref,
  uri,
  label,
  isShownHere,
  onLoad,
  onFail,
  onMessage,
  style,
}: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  /** Then one that isn't has a page before it: a link led to another site, or to nothing. */
  const wasReadable = useRef(false);
  const latestOnMessage = useLatest(onMessage);

  useImperativeHandle(
    ref,
    () => ({
      goBack() {
        const page = readable(frame.current);
        const canGoBack = page ? page.navigation?.canGoBack === true : wasReadable.current;
        // Frames share the history of the page around them.
        if (canGoBack) history.back();
        return canGoBack;
      },
      reload() {
        const page = readable(frame.current);
        if (page) page.location.reload();
        else history.back();
      },
      blur() {
        const focused = readable(frame.current)?.document.activeElement;
        if (focused instanceof Object && 'blur' in focused) (focused as HTMLElement).blur();
        frame.current?.blur();
      },
    }),
    [],
  );

  useEffect(() => {
    const hear = ({ source, origin, data }: MessageEvent) => {
      if (source && source === frame.current?.contentWindow && typeof data === 'string') {
        latestOnMessage.current?.(data, origin);
      }
    };
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, []);

  useLayoutEffect(() => {
    const shown = frame.current;
    return () => leaveHistory(readable(shown)?.navigation?.currentEntry?.index ?? 0);
  }, []);

  async function check() {
    const loaded = frame.current;
    const isThere = await hasArrived(loaded, uri);
    if (!loaded?.isConnected) return;
    const page = readable(loaded);
    wasReadable.current ||= page !== undefined;
    if (page && isShownHere) sendLinksOutside(page, isShownHere);
    if (isThere) onLoad?.();
    else onFail?.();
  }

  return (
    <View style={style}>
      <iframe
        ref={frame}
        // Another address in the same frame would be one more step back.
        key={uri}
        src={uri}
        title={label}
        onLoad={check}
        style={{ flex: 1, border: 0 }}
      />
    </View>
  );
}
