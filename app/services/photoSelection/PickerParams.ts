import type { EditorParams, RouteName } from '../../navigation/RouteParams';

/**
 * What whoever opens the photo pickers tells them; each picker hands all of it on, and at the end
 * the screen for which photos were chosen gets it.
 */
export interface PickerParams extends EditorParams {
  /** The screen for which photos are chosen; unset for a new photo book. */
  returnRoute?: RouteName;
  /** The photos go into a design that exists. */
  addMorePhotosMode?: boolean;
  /** The frame of the page `pageIndex` that takes the photo. */
  photoFrameIndex?: number;
  /** One tap chooses, and leaves. */
  singlePhotoSelection?: boolean;
  /** A book's pages follow at once. */
  applyPhotoSelection?: boolean;
  shouldFillEmptyPages?: boolean;
  /** The new book lies flat. */
  isSpread?: boolean;
  isCreateNewPb?: boolean;
  bookTitle?: string;
}

/** Whether the photos are for a photo book as a whole. */
export const isBookReturnRoute = ({ returnRoute }: PickerParams = {}) =>
  !returnRoute || returnRoute === 'ChangePhotos' || returnRoute === 'ViewPhotobook';
