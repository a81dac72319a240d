import { AppState } from 'react-native';
import type { AppStateDoor, AppStateName } from './types';

export type * from './types';

/** Some Android versions say "unknown" or nothing at all at the very start. */
const nameOf = (state?: string | null): AppStateName =>
  state === 'background' || state === 'inactive' ? state : 'active';

function onChange(callback: (state: AppStateName) => void) {
  const subscription = AppState.addEventListener('change', (state) => callback(nameOf(state)));
  return () => subscription?.remove();
}

export const appState = {
  getCurrent: () => nameOf(AppState.currentState),
  onChange,
  onReturn(callback) {
    let isAway = false;
    return onChange((state) => {
      // "inactive" is a call, or a question of the system's.
      if (state === 'inactive') return;
      if (isAway && state === 'active') callback();
      isAway = state === 'background';
    });
  },
} satisfies AppStateDoor;
