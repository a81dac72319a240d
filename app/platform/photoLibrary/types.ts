export interface LibraryPhoto {
  uri: string;
  width: number;
  height: number;
  /** Seconds. */
  timestamp: number;
  location?: { latitude: number; longitude: number };
}

export interface LibraryAlbum {
  localIdentifier: string;
  title: string;
  assetCount: number;
  type: number;
  subType: number;
  previewAsset: LibraryPhoto | null;
}

export interface PhotoQuery {
  albumName?: string;
  offset?: number;
  batchCount?: number;
  newestFirst?: boolean;
  startDate?: number;
  endDate?: number;
}

/** The photos on this device. */
export interface PhotoLibrary {
  /** By day: "YYYY-MM-DD". */
  getImagesGroupedByDays(query: PhotoQuery): Promise<Record<string, LibraryPhoto[]>>;
  getImages(query: PhotoQuery): Promise<LibraryPhoto[]>;
  getAlbums(): Promise<LibraryAlbum[]>;
  /** The library changed outside the app. Returns what stops it. */
  onAlbumsChanged(callback: () => void): () => void;
}
