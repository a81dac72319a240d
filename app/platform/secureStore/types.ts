/** Secrets of this device: never in a backup, never on another device. */
export interface SecureStore {
  /** null says that there is no entry; a store that could not be read rejects. */
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
}
