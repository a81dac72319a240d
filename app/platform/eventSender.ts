import { appState } from './appState';
import { http } from './http';

const BATCH_TIME = 1000;
const RETRY_TIME = 30_000;
const MOST_WAITING = 500;

/**
 * Sends events as { events: [...] }, those of one second together. Without an address it drops them;
 * what could not be sent goes with the next ones.
 */
export function eventSender(url: string) {
  /** As JSON. */
  let waiting: string[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;

  function plan(time: number) {
    timer ??= setTimeout(send, time);
  }

  async function send() {
    clearTimeout(timer);
    timer = undefined;
    if (waiting.length === 0) return;
    const events = waiting;
    waiting = [];
    try {
      const response = await http.request(url, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        credentials: 'same-origin',
        // So that the browser still sends it when the page is closed; it refuses larger ones.
        keepalive: events.length < 50,
        body: `{"events":[${events.join()}]}`,
      });
      // An answer that nobody reads counts as one that is still on its way.
      await response.text();
      // Events that the service refuses would be refused again.
      if (response.status >= 500) throw new Error(`Answered ${response.status}`);
    } catch {
      waiting = [...events, ...waiting].slice(-MOST_WAITING);
      plan(RETRY_TIME);
    }
  }

  if (url) {
    appState.onChange((state) => {
      if (state === 'background') send();
    });
  }

  return (event: object, canWait = true) => {
    if (!url) return;
    try {
      waiting.push(JSON.stringify({ ...event, time: Date.now() }));
    } catch {
      return; // it can't be written, and would hold up all the others
    }
    if (canWait) plan(BATCH_TIME);
    // What the customer does is answered first.
    else setTimeout(send);
  };
}
