import type { LibraryPhoto } from '../photoLibrary';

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
