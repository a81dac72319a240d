import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import type { ProductType } from '../../products/ProductType';

/** What whoever opens the photo pickers tells them; each picker hands all of it on. */
export interface PickerParams {
  /** The screen for which photos are chosen; unset for a new photo book. */
  returnRoute?: string;
  /** The photos go into a design that exists. */
  addMorePhotosMode?: boolean;
  /** The frame that takes the photo. */
  pageIndex?: number;
  photoFrameIndex?: number;
  /** One tap chooses, and leaves. */
  singlePhotoSelection?: boolean;
  /** A book's pages follow at once. */
  applyPhotoSelection?: boolean;
  shouldFillEmptyPages?: boolean;
  /** The tab's other screens go first. */
  shouldResetNavigation?: boolean;
  editedDesignType?: ProductType;
  /** The new book lies flat. */
  isSpread?: boolean;
  isCreateNewPb?: boolean;
  bookTitle?: string;
  shouldBeginCheckout?: boolean;
  additionalDesignStructureOptions?: Partial<DesignStructure>;
  [param: string]: unknown;
}

/** Whether the photos are for a photo book as a whole. */
export const isBookReturnRoute = ({ returnRoute }: PickerParams = {}) =>
  !returnRoute || returnRoute === 'ChangePhotos' || returnRoute === 'ViewPhotobook';
