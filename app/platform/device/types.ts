export interface Device {
  manufacturer: string;
  model: string;
  systemName: string;
  systemVersion: string;
  /** "5.4.0" */
  version: string;
  buildNumber: string;
  /** Version, a dot and the build number: "5.4.0.1". */
  readableVersion: string;
  isTablet: boolean;
  /** Of Android; null elsewhere. */
  apiLevel: number | null;
  /** Bytes, where the device tells. */
  totalMemory: number | null;
  /** Stays the same for as long as the app is installed. */
  getUniqueId(): Promise<string>;
}
