export interface RealtimeDatabase {
  /** The value under a path such as "/config/enabled_countries"; null when it holds nothing. */
  read(path: string): Promise<unknown>;
  write(path: string, value: unknown): Promise<void>;
}
