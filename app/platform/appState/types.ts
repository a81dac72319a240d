export type AppStateName = 'active' | 'inactive' | 'background';

export interface AppStateDoor {
  getCurrent(): AppStateName;
  /** Returns what stops it. */
  onChange(callback: (state: AppStateName) => void): () => void;
}
