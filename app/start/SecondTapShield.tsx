import { useEffect, useSyncExternalStore } from 'react';
import { type GestureResponderEvent, Platform, StyleSheet, View } from 'react-native';
import { onGoneFromAbove } from '../common/modals/turns';

const SIZE = 48;
const DOUBLE_TAP_TIME = 300;
/** A screen that takes longer to come has not come at once. */
const LONGEST_OPENING = 1000;
/** A screen is seen some frames before it is reported. */
const REPORT_TIME = 50;

let lastTap = { left: 0, top: 0, at: 0 };
let place: { left: number; top: number } | null = null;
let timer: ReturnType<typeof setTimeout> | undefined;
/** By the clock of the browser's events: when the screen came, and how long the shield holds. */
let shownAt = 0;
let heldUntil = 0;
let held = { left: 0, top: 0 };
const listeners = new Set<() => void>();

function setPlace(next: typeof place) {
  place = next;
  for (const listener of listeners) listener();
}

function keep(x: number, y: number) {
  lastTap = { left: x - SIZE / 2, top: y - SIZE / 2, at: Date.now() };
}

// A press is a click there. A touch may begin before the screen that the last one opened is reported.
if (Platform.OS === 'web') {
  const hear = (click: MouseEvent) => {
    const { clientX, clientY: y, detail, timeStamp } = click;
    // On a computer the shop is a column of the window.
    const x = clientX - document.body.getBoundingClientRect().left;
    // A key, which has no place, presses what has the focus.
    if (detail === 0) return;
    const isOnShield =
      Math.abs(x - held.left - SIZE / 2) <= SIZE / 2 &&
      Math.abs(y - held.top - SIZE / 2) <= SIZE / 2;
    // A slow phone hears of a tap late: made before the screen came, it was meant for another, and
    // what fell on the shield may arrive when that is gone.
    if (timeStamp < shownAt - REPORT_TIME || (timeStamp < heldUntil && isOnShield)) {
      click.preventDefault();
      click.stopImmediatePropagation();
    } else keep(x, y);
  };
  window.addEventListener('click', hear, true);
}

/** For the view around all screens. It never claims the touch. */
export function noteTap({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
  if (Platform.OS !== 'web') keep(pageX, pageY);
  return false;
}

/** With each new screen, and with each that a window above it has left in sight. */
export function holdBackSecondTap() {
  if (Platform.OS === 'web') shownAt = new Event('shown').timeStamp;
  if (Date.now() - lastTap.at > LONGEST_OPENING) return;
  heldUntil = shownAt + DOUBLE_TAP_TIME;
  held = lastTap;
  clearTimeout(timer);
  timer = setTimeout(() => setPlace(null), DOUBLE_TAP_TIME);
  setPlace({ left: held.left, top: held.top });
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/**
 * Many people tap everything twice. Where the first tap opens a screen or closes a sheet, the second
 * one would press what lies there by then: for a moment nothing does.
 */
export function SecondTapShield() {
  useEffect(() => onGoneFromAbove(holdBackSecondTap), []);
  // No state: an outside store is drawn before the browser hands over the next tap.
  const shown = useSyncExternalStore(subscribe, () => place);
  // Android leaves out views that draw nothing.
  return shown && <View collapsable={false} style={[styles.shield, shown]} />;
}

const styles = StyleSheet.create({
  shield: { position: 'absolute', userSelect: 'none', width: SIZE, height: SIZE },
});
