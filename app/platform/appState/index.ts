import { AppState } from 'react-native';

export type AppStateName = 'active' | 'inactive' | 'background';

/** Some Android versions say "unknown" or nothing at all at the very start. */
const nameOf = (state?: string | null): AppStateName =>
  state === 'background' || state === 'inactive' ? state : 'active';

/** Calls back on each change. Returns a function that unsubscribes. */
function onChange(callback: (state: AppStateName) => void) {
  const subscription = AppState.addEventListener('change', (state) => callback(nameOf(state)));
  return () => subscription?.remove();
}

export const appState = {
  getCurrent: () => nameOf(AppState.currentState),
  onChange,
  /** Calls back when the customer returns from another app or tab. Returns a function that unsubscribes. */
  onReturn(callback: () => void) {
    let isAway = false;
    return onChange((state) => {
      // "inactive" is a call, or a question of the system's.
      if (state === 'inactive') return;
      if (isAway && state === 'active') callback();
      isAway = state === 'background';
    });
  },
};
