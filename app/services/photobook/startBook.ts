import { SECOND } from '../../cache/timeUnits';
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { delay } from '../../helpers/delay';
import * as designStructure from '../../state/designStructure';
import type { AppThunk } from '../../state/types';
import type { AddMode } from './AddMode';
import { generateAndSetFlipbook } from './generateFlipbook';

interface BookOptions {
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
  ({
    coverTitle,
    addmode,
    additionalDesignStructureOptions,
    isSpread,
  }: BookOptions): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    dispatch(designStructure.resetState());
    // The next screen is there before the work begins.
    await delay(SECOND);
    // Another design was opened meanwhile.
    if (getState().designStructure.pages.length > 0) return false;
    return dispatch(
      generateAndSetFlipbook(coverTitle, addmode, additionalDesignStructureOptions, isSpread),
    );
  };

/** Makes a new book of the chosen photos, and opens it. */
export const startBook =
  (options: BookOptions): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    latestOptions = options;
    latestBook = dispatch(makeBook(options));
    return latestBook;
  };

/** After a failure: the same photos, and the title that was written meanwhile. */
export const startLatestBookAgain = () => startBook(latestOptions);

/** For a book that could not be made yet. */
export function titleLatestBook(coverTitle: string) {
  latestOptions = { ...latestOptions, coverTitle };
}
