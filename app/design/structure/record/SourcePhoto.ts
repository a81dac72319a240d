import type { LayoutType } from './LayoutType';

export interface PhotoFile {
  uri?: string | null;
  width?: number | null;
  height?: number | null;
  /** Address of the full-size picture, where `uri` is a smaller one. */
  originalUri?: string | null;
}

/** A photo as its source delivered it: the phone, a cloud library, or the shop's gallery. */
export interface SourcePhoto {
  storageType?: string | null;
  image?: PhotoFile;
  thumbnail?: PhotoFile;
  preview?: PhotoFile;
  /** When it was taken, in epoch seconds. */
  timestamp?: number | null;
  location?: unknown;
  customLocation?: string | null;
  caption?: string | null;
  pictureId?: string | number | null;
  mediaId?: string | number | null;
  sourcePhotoId?: string | number | null;
  sourcePictureId?: string | number | null;
  sourcePhotoUri?: string | null;
  sourceUri?: string | null;
  customerPhotoPhotoSource?: number | null;
  /**
   * By which pages and the shop's gallery find it: the id that its network or library gave it, for
   * addresses there change within hours.
   */
  spi?: string | number | null;
  /** Its id in the shop's gallery. */
  pid?: string | number | null;
  name?: string | null;
  previewUrl?: string | null;
  isUploaded?: boolean | null;
  isSample?: boolean;
  isLocked?: boolean;
  ref?: unknown;
  similarPhotos?: SourcePhoto[] | null;
  /** When the customer chose it, in epoch milliseconds. */
  addedToSelectionAt?: number | null;
  addedFromCoverPageEditor?: boolean;
  /** No page shows it. */
  excluded?: boolean;
  layoutType?: LayoutType | null;
  crop?: unknown;
  imageId?: string | number | null;
  /** Clip-arts only. */
  type?: string;
  subType?: unknown;
  addonId?: number | null;
  productId?: number | string | null;
}
