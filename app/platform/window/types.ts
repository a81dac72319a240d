export interface AppWindow {
  /** Replaces the splash picture behind the app's own views. */
  setWhiteBackground(): void;
}
