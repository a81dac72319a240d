/** Texts under text keys, kept across restarts. Values of 10 MB are fine. */
export interface KeyStore {
  get(key: string): Promise<string | null>;
  /** Resolves once the value is stored. Writes of one key end in the order in which they began. */
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  keys(): Promise<string[]>;
  /** One value for each key, in the keys' order; null where there is none. */
  getMany(keys: readonly string[]): Promise<(string | null)[]>;
  removeMany(keys: readonly string[]): Promise<void>;
}
