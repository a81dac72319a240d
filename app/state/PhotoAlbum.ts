/** An album's `type` is the number as text: the shop's gallery has type "7". */
export enum PhotoSourceAlbumType {
  DEVICE = 1,
  FAVOURITES = 2,
  INSTAGRAM = 3,
  FACEBOOK = 4,
  GOOGLE_PHOTOS = 5,
  PICASSA = 6,
  GALLERY = 7,
}

export interface PhotoAlbum {
  /** Its id within its source. */
  localIdentifier: string;
  title: string | null;
  /** 0 or nothing where the source doesn't count. */
  assetCount: number | null;
  /** What kind of album its source takes it for. */
  type: string | number | null;
  subType?: string | number | null;
  previewAsset: {
    image?: { uri?: string | null; width?: number; height?: number } | null;
    /** Seconds. */
    timestamp?: number;
  } | null;
  /** When the album's first photo was taken, in seconds; some phones' albums alone have it. */
  timestamp?: number;
}
