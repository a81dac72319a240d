export interface AppSettings {
  /** Opens the app's page in the system's settings; false where there is no such page. */
  open(): Promise<boolean>;
}
