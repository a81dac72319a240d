export interface Splash {
  /** Called as early as possible: from then on the splash stays until `hide`. */
  keep(): void;
  /** Fades out and resolves when the splash is gone. */
  hide(): Promise<void>;
}
