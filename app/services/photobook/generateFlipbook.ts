import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import * as designStructure from '../../state/designStructure';
import { selectedPaperFormatSelector } from '../../state/paperFormats';
import type { AppThunk } from '../../state/types';
import { createPhotobookFromPhotos } from '../design/loading/createPhotobookFromPhotos';
import { AddMode } from './AddMode';
import { createLayflatBookFromPhotos } from './createLayflatBookFromPhotos';

type Generate<R> = (
  coverTitle?: string,
  addMode?: AddMode,
  extraFields?: Partial<DesignStructure>,
  isLayflat?: boolean,
) => AppThunk<Promise<R>>;

/** A new photo book of the chosen photos in the chosen format; rejects without a format. */
export const generateFlipbook: Generate<Partial<DesignStructure>> =
  (coverTitle, addMode = AddMode.CHRONOLOGICALLY, extraFields = {}, isLayflat = false) =>
  async (_dispatch, getState) => {
    const paperFormat = selectedPaperFormatSelector(getState());
    if (!paperFormat) throw new Error('No selected paper format');
    const create = isLayflat ? createLayflatBookFromPhotos : createPhotobookFromPhotos;
    const book = await create(getState().storagePhotoSelection.photos, paperFormat, {
      coverTitle,
      sortPhotos: addMode === AddMode.CHRONOLOGICALLY,
    });
    const formatObject = book.format?.formatObject;
    return {
      ...book,
      showDate: true,
      showLocation: true,
      showCaption: true,
      encPublicDesignId: formatObject?.public_design_id as string | undefined,
      categoryId: formatObject?.category_id,
      productTypeId: formatObject?.product_type_id,
      notReviewedCroppedAreas: false,
      isLayflat,
      ...extraFields,
    };
  };

let latest = 0;

/**
 * Opens the new book, unless another one was begun or another design was opened meanwhile. Resolves
 * with whether it did.
 */
export const generateAndSetFlipbook: Generate<boolean> =
  (...options) =>
  async (dispatch, getState) => {
    const own = ++latest;
    const { pages } = getState().designStructure;
    const book = await dispatch(generateFlipbook(...options));
    if (own !== latest || getState().designStructure.pages !== pages) return false;
    dispatch(designStructure.setData(book));
    return true;
  };
