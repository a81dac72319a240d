import type { BackButton } from './types';

export type * from './types';

const MARK = 'insideApp';
const LEAVING_TIME = 500;

const handlers: (() => boolean)[] = [];

/** The app's screens have no addresses: one more history entry keeps "back" inside the page. */
function holdPage() {
  if (history.state !== MARK) history.pushState(MARK, '');
}

function answerPress() {
  if (handlers.length === 0 || history.state === MARK) return;
  if (handlers.toReversed().some((handler) => handler())) {
    holdPage();
    return;
  }
  history.back();
  // Where nothing lies before the app the page stays, and goes on answering.
  setTimeout(holdPage, LEAVING_TIME);
}

export const backButton = {
  onPress(handler) {
    if (handlers.length === 0) {
      holdPage();
      window.addEventListener('popstate', answerPress);
    }
    handlers.push(handler);
    return () => {
      handlers.splice(handlers.indexOf(handler), 1);
      if (handlers.length === 0) window.removeEventListener('popstate', answerPress);
    };
  },
} satisfies BackButton;
