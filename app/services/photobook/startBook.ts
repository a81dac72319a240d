import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { whenIdle } from '../../helpers/whenIdle';
import * as designStructure from '../../state/designStructure';
import type { AppThunk } from '../../state/types';
import { deleteDraftItem } from '../drafts/deleteDraftItem';
import { itemsToUpload } from '../upload/itemsToUpload';
import { uploadMultiFiles } from '../upload/uploadMultiFiles';
import type { AddMode } from './AddMode';
import { generateAndSetFlipbook } from './generateFlipbook';

interface BookOptions {
  /** The key of the first of the pickers that are open. */
  pickers?: string;
  coverTitle?: string;
  addmode?: AddMode;
  additionalDesignStructureOptions?: Partial<DesignStructure>;
  isSpread?: boolean;
}

let latestBook = Promise.resolve(false);
let latestOptions: BookOptions = {};

/** Whether the book that was begun last has been opened; waits until it is made. */
export const isLatestBookOpened = () => latestBook.catch(() => false);

const makeBook =
  (
    { coverTitle, addmode, additionalDesignStructureOptions, isSpread }: BookOptions,
    isAgain: boolean,
  ): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { draftId } = getState().designStructure;
    dispatch(designStructure.resetState());
    // Without a connection it stays among the drafts.
    if (isAgain && draftId) dispatch(deleteDraftItem({ localDraftId: draftId })).catch(() => {});
    // The next screen is there before the work begins.
    await new Promise<void>((resume) => whenIdle(resume));
    // Another design was opened meanwhile.
    if (getState().designStructure.pages.length > 0) return false;
    const isOpened = await dispatch(
      generateAndSetFlipbook(coverTitle, addmode, additionalDesignStructureOptions, isSpread),
    );
    // At once: an order waits for the last of them.
    if (isOpened) uploadMultiFiles(itemsToUpload(getState())).catch(() => {});
    return isOpened;
  };

/**
 * Makes a new book of the chosen photos, and opens it. It takes the place of one that nobody has seen
 * yet: whoever goes back from its title to the photos would find two among the drafts.
 */
export const startBook =
  (options: BookOptions): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    const isAgain = Boolean(options.pickers) && options.pickers === latestOptions.pickers;
    latestOptions = options;
    latestBook = dispatch(makeBook(options, isAgain));
    return latestBook;
  };

/** After a failure: the same photos, and the title that was written meanwhile. */
export const startLatestBookAgain = () => startBook(latestOptions);

/** For a book that could not be made yet. */
export function titleLatestBook(coverTitle: string) {
  latestOptions = { ...latestOptions, coverTitle };
}
