/*
 * Creates a book from the selected photos and decides where it ends up. The first thunk picks the
 * layflat or the ordinary maker and adds the display settings, without touching the state. The
 * second runs it, and after the wait either opens the book, saves it as a draft or drops it,
 * depending on what happened in the meantime.
 */
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import * as designStructure from '../../state/designStructure';
import { save } from '../../state/draft';
import { selectedPaperFormatSelector } from '../../state/paperFormats';
import type { AppThunk } from '../../state/types';
import { createPhotobookFromPhotos } from '../design/loading/createPhotobookFromPhotos';
import { makeDraftId, stateToDraft } from '../design/saving/drafts';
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
    // Both makers take the same arguments, so the rest need not know which one runs.
    const create = isLayflat ? createLayflatBookFromPhotos : createPhotobookFromPhotos;
    const book = await create(getState().storagePhotoSelection.photos, paperFormat, {
      coverTitle,
      sortPhotos: addMode === AddMode.CHRONOLOGICALLY,
    });
    const formatObject = book.format?.formatObject;
    // The order matters: format values replace those of the maker, and extraFields can replace any
    // of them.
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

/**
 * Shared by all calls; it holds the number of the newest one.
 */
let latest = 0;

/**
 * Opens the new book, or keeps it among the drafts if another design was opened meanwhile. Without a draft in
 * the answer, there is no book: another one was begun.
 */
export const generateAndSetFlipbook: Generate<{ isOpened: boolean; draftId?: string | null }> =
  (...options) =>
  async (dispatch, getState) => {
    const own = ++latest;
    const book = await dispatch(generateFlipbook(...options));
    // If a second call starts while the first waits, latest is 2 and own is 1, so the first result
    // is dropped.
    if (own !== latest) return { isOpened: false };
    // Read after the wait, as the customer may have opened a design by then.
    if (getState().designStructure.pages.length === 0) {
      dispatch(designStructure.setData(book));
      return { isOpened: true, draftId: getState().designStructure.draftId };
    }
    const draftId = makeDraftId(getState().draft);
    // The book is partial; the defaults supply the fields a stored draft would otherwise lack.
    const design = { ...designStructure.defaultState, ...book };
    dispatch(save({ draft: stateToDraft(draftId, { designStructure: design }) }));
    return { isOpened: false, draftId };
  };
