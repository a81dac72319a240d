export interface PhotoFile {
  uri: string;
  width: number;
  height: number;
}

export interface LibraryPhoto extends PhotoFile {
  /** Seconds. */
  timestamp: number;
  location?: { latitude: number; longitude: number };
  /** A small picture of it, where the library keeps one; else the photo itself has to do. */
  thumbnail?: PhotoFile;
}

export interface LibraryAlbum {
  /** Empty: all photos that the app may see, where it is told of no album. */
  localIdentifier: string;
  /** Empty where the system has none. */
  title: string;
  assetCount: number;
  /** iOS: "smartAlbumUserLibrary" holds all photos, "smartAlbumFavorites" the chosen ones. */
  type: string | null;
  subType: string | null;
  previewAsset: { image: Partial<PhotoFile>; timestamp: number };
}

export interface PhotoQuery {
  /** An album's `localIdentifier`; all photos without one. */
  albumName?: string;
  /** Photos to pass over, in the album's order. */
  offset?: number;
  /** -1: all. */
  batchCount?: number;
  newestFirst?: boolean;
  /** Milliseconds. */
  startDate?: number;
  endDate?: number;
}

/**
 * `unreadable`: of a kind that can't be shown here, as most browsers can't show an iPhone's HEIC.
 * `tooLarge` are its pixels, `tooHeavy` its bytes; `limits.ts` tells how many there may be.
 * `notKept`: a private window, or a page that came neither over https nor from this machine.
 */
export type RefusalReason =
  | 'empty'
  | 'video'
  | 'noPhoto'
  | 'broken'
  | 'tooLarge'
  | 'tooHeavy'
  | 'unreadable'
  | 'noRoom'
  | 'notKept';

export interface RefusedFile {
  name: string;
  reason: RefusalReason;
}

export interface AddedPhotos {
  /** Those that the library had already are among them. */
  photos: LibraryPhoto[];
  refused: RefusedFile[];
}

export interface PhotoImport {
  /**
   * Opens the system's file chooser; must be called while a press is handled. Nothing was chosen:
   * an empty list.
   */
  choose(from: 'files' | 'folder'): Promise<File[]>;
  /** A file that is no photo never stops the others. */
  add(
    files: readonly File[],
    onProgress?: (done: number, total: number) => void,
  ): Promise<AddedPhotos>;
}

/**
 * The photos on this device. A photo's `uri` is its identity in designs and uploads: it stays the
 * same for as long as the photo is there.
 */
export interface PhotoLibrary {
  /** By day: "YYYY-MM-DD" in local time. */
  getImagesGroupedByDays(query: PhotoQuery): Promise<Record<string, LibraryPhoto[]>>;
  getImages(query: PhotoQuery): Promise<LibraryPhoto[]>;
  /** Those with photos in them. `batchCount` 1: quickly, and perhaps not all. */
  getAlbums(query?: PhotoQuery): Promise<LibraryAlbum[]>;
  /** Asks the customer unless all photos are allowed or the system has stopped asking. */
  requestAccess(): Promise<boolean>;
  /** Whether access is allowed. Doesn't ask the customer. */
  hasAccess(): Promise<boolean>;
  /** Where a photo was taken, for those read without a place. */
  getLocation(uri: string): Promise<LibraryPhoto['location']>;
  /** The address of a picture of the photo that is at least so wide, where there are smaller ones. */
  withWidth(uri: string, width: number): string;
  /**
   * A browser keeps photos for each customer, who is asked for at each look, and for guests. The photos
   * of a phone are the phone's.
   */
  setOwner(getCustomerId: () => number | undefined): void;
  /** What guests have added is the customer's from now on. */
  takeFromGuests(customerId: number): Promise<void>;
  remove(customerId: number): Promise<void>;
  /** For the browser, which can't see the computer's pictures by itself; null on phones. */
  import: PhotoImport | null;
}
