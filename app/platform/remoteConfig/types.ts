export interface RemoteConfig {
  setDefaults(defaults: Record<string, string>): void;
  /** False when nothing could be fetched: the values in use stay. */
  fetchAndActivate(): Promise<boolean>;
  /** The activated value, else the default, else the empty text. */
  getValue(key: string): string;
}
