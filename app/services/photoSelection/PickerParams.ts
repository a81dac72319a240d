import type { EditorParams } from '../../navigation/RouteParams';

export type PickerName =
  | 'SelectPhotos'
  | 'SelectGooglePhotosItems'
  | 'SelectFacebookPhotosItems'
  | 'SelectInstagramPhotosItems';

/** The screens whose design the photos can join. */
export type PhotoEditor =
  'Editor' | 'DesignStickersEditor' | 'LabelEditor' | 'PhotoPrintEditor' | 'PhotobookEditor';

interface CommonParams extends EditorParams {
  /** The frame of the page `pageIndex` that takes the photo. */
  photoFrameIndex?: number;
  /** The photos also go into the design's empty frames. */
  shouldFillEmptyPages?: boolean;
  /** The new book lies flat. */
  isSpread?: boolean;
  /** Of a new book that got its title before its photos. */
  bookTitle?: string;
}

/**
 * What whoever opens the photo pickers tells them; each picker hands all of it on, and at the end
 * the screen for which photos were chosen gets it. `photoPurposes.ts` says what a purpose means.
 */
export type PickerParams = CommonParams &
  (
    | { purpose: 'newBook' | 'newDesign' | 'bookPhotos' | 'bookPages'; returnRoute?: undefined }
    | { purpose: 'designPhotos'; returnRoute: PhotoEditor }
    | {
        purpose: 'framePhoto';
        returnRoute: PhotoEditor;
        pageIndex: number;
        photoFrameIndex: number;
      }
  );

export type PhotoPurpose = PickerParams['purpose'];
