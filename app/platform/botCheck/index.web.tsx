import { useEffect } from 'react';
import { useLatest } from '../../helpers/useLatest';
import { settings } from '../../settings';
import type { ReCaptchaViewProps } from './types';

export type * from './types';

interface Service {
  ready(callback: () => void): void;
  execute(siteKey: string, options: { action: string }): Promise<string>;
}

declare const grecaptcha: Service;

let loading: Promise<void> | undefined;

function load(siteKey: string) {
  loading ??= new Promise<void>((resolve, reject) => {
    const script = document.createElement('script');
    script.src = `${settings.botCheckUrl}/recaptcha/api.js?render=${encodeURIComponent(siteKey)}`;
    script.onload = () => grecaptcha.ready(resolve);
    script.onerror = () => {
      script.remove();
      loading = undefined;
      reject(new Error('The bot check could not be loaded'));
    };
    document.head.append(script);
  });
  return loading;
}

/** The sign of the service, which it puts above every page from then on. */
const showSign = (isShown: boolean) =>
  document
    .querySelector<HTMLElement>('.grecaptcha-badge')
    ?.style.setProperty('display', isShown ? 'block' : 'none');

/** In the page itself: a frame without an address would belong to no shop that the service knows. */
export function ReCaptchaView({ siteKey, action = '', onExecute }: ReCaptchaViewProps) {
  const latest = useLatest(onExecute);
  useEffect(() => {
    if (!siteKey) return;
    let isGone = false;
    load(siteKey)
      .then(() => {
        if (!isGone) showSign(true);
        return grecaptcha.execute(siteKey, { action });
      })
      .then((token) => !isGone && latest.current(token))
      // Without a token the shop decides.
      .catch(() => {});
    return () => {
      isGone = true;
      showSign(false);
    };
  }, [siteKey, action]);
  return null;
}
