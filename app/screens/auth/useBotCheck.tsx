import { useRef, useState } from 'react';
import { SECOND } from '../../helpers/timeUnits';
import { ReCaptchaView } from '../../platform/botCheck';
import { settings } from '../../settings';

const LONGEST_CHECK = 10 * SECOND;

/** A hidden check that tells the shop how human a registration is. Show its `view`. */
export function useBotCheck() {
  const [round, setRound] = useState(0);
  const token = useRef<string>(undefined);
  const tell = useRef<() => void>(undefined);
  return {
    /** Nothing before the first has come. */
    getToken: () => token.current,
    /** Checks anew: tokens are good for two minutes, and once. Settles also when none comes. */
    renew() {
      token.current = undefined;
      setRound((before) => before + 1);
      return new Promise<void>((resolve) => {
        tell.current = resolve;
        setTimeout(resolve, LONGEST_CHECK);
      });
    },
    view: (
      <ReCaptchaView
        key={round}
        siteKey={settings.botCheckKey}
        url={settings.botCheckPageUrl}
        action="registration"
        onExecute={(next) => {
          token.current = next;
          tell.current?.();
        }}
        containerStyle={{ height: 1 }}
      />
    ),
  };
}
