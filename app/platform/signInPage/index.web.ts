import type { SignInPage } from './types';

export type * from './types';

/** `public/signed-in.html` tells here where it was opened. */
const CHANNEL = 'signed-in';
const LOOK_EVERY = 500;

const stateOf = (address: string) => new URL(address).searchParams.get('state');
const stateOfReturn = (address: string) =>
  stateOf(address) ?? new URLSearchParams(new URL(address).hash.slice(1)).get('state');

export const signInPage = {
  show(address) {
    const opened = window.open(address, 'sign-in', 'popup,width=480,height=720');
    if (!opened) return Promise.reject(new Error('The browser opened no window'));
    return new Promise((resolve) => {
      // Not by way of `opener`: services cut it, and then the window also counts as closed.
      const channel = new BroadcastChannel(CHANNEL);
      let timesClosed = 0;
      const timer = setInterval(() => {
        timesClosed = opened.closed && document.hasFocus() ? timesClosed + 1 : 0;
        // Its last message may still be on its way.
        if (timesClosed > 1) end(null);
      }, LOOK_EVERY);
      function end(result: string | null) {
        clearInterval(timer);
        channel.close();
        resolve(result);
      }
      channel.onmessage = ({ data }) => {
        // Another tab may be signing in too.
        if (stateOfReturn(data) === stateOf(address)) end(data);
      };
    });
  },
} satisfies SignInPage;
