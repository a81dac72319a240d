export type AppStateName = 'active' | 'inactive' | 'background';

export interface AppStateDoor {
  getCurrent(): AppStateName;
  /** Returns what stops it. */
  onChange(callback: (state: AppStateName) => void): () => void;
  /** The customer is back from other apps or browser tabs. Returns what stops it. */
  onReturn(callback: () => void): () => void;
}
