import { AppState } from 'react-native';
import type { AppStateDoor, AppStateName } from './types';

export type * from './types';

/** Some Android versions say "unknown" or nothing at all at the very start. */
const nameOf = (state?: string | null): AppStateName =>
  state === 'background' || state === 'inactive' ? state : 'active';

export const appState = {
  getCurrent: () => nameOf(AppState.currentState),
  onChange(callback) {
    const subscription = AppState.addEventListener('change', (state) => callback(nameOf(state)));
    return () => subscription?.remove();
  },
} satisfies AppStateDoor;
