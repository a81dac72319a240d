export type UploadState = 'queued' | 'uploading' | 'retry' | 'completed' | 'failed' | 'cancelled';

export interface UploaderConfig {
  uploadEndpoint: string;
  importFromUrlEndpoint: string;
  /** JPEG quality, 0 to 100. */
  jpegCompression: number;
  /** "RTC=" and the refresh token; a browser has that cookie from the shop. Without one, nothing is sent. */
  cookie: string;
  /** Whose login the cookie is: it sends no photo that somebody else began to upload. */
  customerId?: number;
  /**
   * For browsers, which send the cookie of their last login, even if the app has returned to another one since:
   * makes the shop set this login's cookie. Resolves with whether it did.
   */
  renewLogin?: () => Promise<boolean>;
  /** The guest whose photos the shop gave to this customer: theirs go on as the customer's. */
  guestId?: number;
}

export interface UploadResult {
  id: number;
  url: string;
  ow: number;
  oh: number;
}

export interface UploadTask {
  state: UploadState;
  uri: string;
  customerDesignId?: string | number | null;
  result?: UploadResult;
  error?: unknown;
}

export interface ImageUploadStatus {
  activeTasks: number;
  queuedTasks: number;
  uncompletedTasks: number;
  /** By upload key. */
  tasks: Record<string, UploadTask>;
}

export interface UploadAnalytics {
  status: string;
  timestamp?: number;
  width?: number;
  height?: number;
  uri?: string;
  errorMessage?: string;
}

export interface UploadItem {
  /** One task a key. */
  key: string;
  uri: string;
  /** Where `uri` is a smaller picture. */
  originalUri?: string | null;
  /** The size in which the shop wants it. */
  width?: number;
  height?: number;
  /** What the photo has. */
  originalWidth?: number;
  originalHeight?: number;
  /** Larger is more urgent. */
  priority: number;
  customerDesignId?: number | string | null;
  /** Who began the upload. */
  customerId?: number;
  spi?: string | number | null;
  sourcePictureId?: string | number | null;
  name?: string | null;
  /** For a photo of a cloud library; never stored. */
  credentials?: { accessToken?: string };
  [field: string]: unknown;
}

/** Makes of a photo what is sent of it. */
export type PreparePhoto = (item: UploadItem, config: UploaderConfig) => Promise<Blob | undefined>;

/**
 * Sends one photo, which may have been prepared; an answer of the shop that is no picture must come as a
 * `ShopRefusal`.
 */
export type SendPhoto = (
  item: UploadItem,
  config: UploaderConfig,
  signal: AbortSignal,
  prepared?: ReturnType<PreparePhoto>,
) => Promise<UploadResult>;

/** Sends photos in the background. Its settings may come in parts. */
export interface Uploader {
  configure(config: Partial<UploaderConfig>): void;
  /** Rejects when the items could not be queued. */
  uploadMultiFiles(items: UploadItem[]): Promise<void>;
  cancelUpload(key: string): void;
  clearState(): Promise<void>;
  removeMultiFromState(keys: string[]): void;
  /** 0 to 4 at a time. */
  changeThreadsNumber(count: number): void;
  changeStartDelay(milliseconds: number): void;
  /** Both return what stops them. */
  onStatus(callback: (status: ImageUploadStatus) => void): () => void;
  onAnalytics(callback: (event: UploadAnalytics) => void): () => void;
}
