import { useSyncExternalStore } from 'react';
import { type GestureResponderEvent, Platform, StyleSheet, View } from 'react-native';

const SIZE = 48;
const DOUBLE_TAP_TIME = 300;
/** A screen that takes longer to come has not come at once. */
const LONGEST_OPENING = 1000;

let lastTap = { left: 0, top: 0, at: 0 };
let place: { left: number; top: number } | null = null;
let timer: ReturnType<typeof setTimeout> | undefined;
/** When the screen came, by the clock of the browser's events. */
let shownAt = 0;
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
    // Made while a slow phone was still drawing this screen, it was meant for the one before.
    if (click.timeStamp < shownAt) {
      click.preventDefault();
      click.stopImmediatePropagation();
    } else keep(click.clientX, click.clientY);
  };
  window.addEventListener('click', hear, true);
}

/** For the view around all screens. It never claims the touch. */
export function noteTap({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) {
  if (Platform.OS !== 'web') keep(pageX, pageY);
  return false;
}

/** With each new screen. */
export function holdBackSecondTap() {
  if (Platform.OS === 'web') shownAt = new Event('shown').timeStamp;
  if (Date.now() - lastTap.at > LONGEST_OPENING) return;
  clearTimeout(timer);
  timer = setTimeout(() => setPlace(null), DOUBLE_TAP_TIME);
  setPlace({ left: lastTap.left, top: lastTap.top });
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/**
 * Many people tap everything twice. Where the first tap opens a screen, the second one would press
 * what lies there by then: for a moment nothing does.
 */
export function SecondTapShield() {
  // No state: an outside store is drawn before the browser hands over the next tap.
  const shown = useSyncExternalStore(subscribe, () => place);
  // Android leaves out views that draw nothing.
  return shown && <View collapsable={false} style={[styles.shield, shown]} />;
}

const styles = StyleSheet.create({
  shield: { position: 'absolute', userSelect: 'none', width: SIZE, height: SIZE },
});
