import type { LibraryPhoto, PhotoQuery } from '../photoLibrary';

export interface FilteredPhoto extends LibraryPhoto {
  id?: string;
  /** Further photos of the same moment. */
  similarPhotos?: FilteredPhoto[];
}

export interface FilteredPhotos {
  /** By day: "YYYY-MM-DD". */
  photos?: Record<string, FilteredPhoto[]>;
  /** Not good enough to be proposed. */
  unusedPhotos?: FilteredPhoto[];
}

/** Reads an album and puts photos of one moment together, so that one of them can be chosen. */
export interface PhotoFilter {
  getPhotos(query: PhotoQuery): Promise<FilteredPhotos>;
  cancel(): void;
}
