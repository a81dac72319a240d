import { useEffect, useState } from 'react';

/** How much lies above the screens now: modals, alerts, a pop-up. */
let count = 0;
const listeners = new Set<() => void>();

const goneListeners = new Set<() => void>();
let goneAt = 0;

function change(by: number) {
  count += by;
  if (by < 0) goneAt = Date.now();
  for (const listener of listeners) listener();
  if (by < 0) for (const listener of goneListeners) listener();
}

/** Each time that something above the screens has closed. Returns what ends it. */
export function onGoneFromAbove(listener: () => void) {
  goneListeners.add(listener);
  return () => {
    goneListeners.delete(listener);
  };
}

/** iPhones show no modal that opens while another closes; and nobody wants the next one at once. */
const PAUSE = 600;

/** For all that lies above the screens. */
export function useCountAbove(isVisible: boolean) {
  useEffect(() => {
    if (!isVisible) return;
    change(1);
    return () => change(-1);
  }, [isVisible]);
}

/**
 * For what opens unasked, such as an offer: whether its turn has come. It waits until nothing else
 * lies above the screens, and the others wait until it is gone.
 */
export function useTurn(isWanted: boolean): boolean {
  const [hasTurn, setHasTurn] = useState(false);
  useEffect(() => {
    if (!isWanted) return;
    let isMine = false;
    let timer: ReturnType<typeof setTimeout> | undefined;
    function take() {
      if (isMine || count > 0) return;
      isMine = true;
      setHasTurn(true);
      change(1);
    }
    function wait() {
      clearTimeout(timer);
      if (!isMine && count === 0) timer = setTimeout(take, PAUSE);
    }
    if (Date.now() - goneAt < PAUSE) wait();
    else take();
    listeners.add(wait);
    return () => {
      listeners.delete(wait);
      clearTimeout(timer);
      setHasTurn(false);
      if (isMine) change(-1);
    };
  }, [isWanted]);
  return isWanted && hasTurn;
}
