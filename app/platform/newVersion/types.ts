export interface NewVersion {
  /** Whether this is the newest that this device can get. */
  isHere(): boolean;
  /** Leads to the newest version; `storePage` is the app's page in the store of this phone. */
  get(storePage: string): Promise<void>;
}
