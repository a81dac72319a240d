/** Packages keep something of each page there. */
const LEFT_BEHIND = [Symbol.for('react-redux-context'), '__REACT_DEVTOOLS_GLOBAL_HOOK__'];

/** What a page listened to would keep it in memory, and busy. */
const stopListening: (() => void)[] = [];
for (const target of [window, document]) {
  const listen = target.addEventListener.bind(target);
  target.addEventListener = (type: string, listener: EventListener, options?: object) => {
    stopListening.push(() => target.removeEventListener(type, listener, options));
    listen(type, listener, options);
  };
}

/** For tests that load the whole app again and again: nothing of the earlier ones goes on. */
export function leavePage() {
  for (const stop of stopListening.splice(0)) stop();
  for (const name of LEFT_BEHIND) delete (globalThis as Record<symbol | string, unknown>)[name];
  // jsdom's selectors keep the element that each was asked of last, and that its page.
  const own = Object.getOwnPropertySymbols(document).find(
    ({ description }) => description === 'impl',
  );
  delete (document as unknown as Record<symbol, { _nwsapi?: unknown }>)[own!]!._nwsapi;
}
