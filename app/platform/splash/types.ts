export interface Splash {
  /** Called as early as possible: from then on the splash stays until `hide`. */
  keep(): void;
  /** Lets it fade out; resolves when the first screen may be drawn. */
  hide(): Promise<void>;
}
