import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { whenIdle } from '../../helpers/whenIdle';
import * as designStructure from '../../state/designStructure';
import { isDesignInCart } from '../../state/designStructureSelectors';
import type { AppThunk, RootState } from '../../state/types';
import { designOfDraft } from '../design/saving/drafts';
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

interface Book extends BookOptions {
  /** Whether it was opened; settles when it is made. */
  opened: Promise<boolean>;
  /** ID of its draft, and when that was created. Missing until then. */
  draftId?: string | null;
  madeAt?: number;
}

let latest: Book = { opened: Promise.resolve(false) };

/** The book that was begun last. */
export const getLatestBook = (): Readonly<Book> => latest;

/** Whether the book that was begun last has been opened; waits until it is made. */
export const isLatestBookOpened = () => latest.opened.catch(() => false);

/** Whether the customer has neither opened, changed nor ordered it since it was made. */
function isUnseen({ draftId, madeAt }: Book, { draft, cart }: RootState) {
  const { designStructure: design, loadedTs } = draft[draftId ?? ''] ?? {};
  return (
    !loadedTs &&
    design?.lastModified === madeAt &&
    !isDesignInCart(design?.customerDesignId, cart.carts)
  );
}

const makeBook =
  (book: Book, replaced?: Book): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    dispatch(designStructure.resetState());
    // Without a connection it stays among the drafts.
    if (replaced?.draftId && isUnseen(replaced, getState())) {
      dispatch(deleteDraftItem({ localDraftId: replaced.draftId })).catch(() => {});
    }
    // The next screen is there before the work begins.
    await new Promise<void>((resume) => whenIdle(resume));
    const { coverTitle, addmode, additionalDesignStructureOptions, isSpread } = book;
    const { isOpened, draftId } = await dispatch(
      generateAndSetFlipbook(coverTitle, addmode, additionalDesignStructureOptions, isSpread),
    );
    book.draftId = draftId;
    book.madeAt = designOfDraft(getState().draft[draftId ?? ''])?.lastModified;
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
    const isAgain = Boolean(options.pickers) && options.pickers === latest.pickers;
    const replaced = isAgain ? latest : undefined;
    const book = { ...options, draftId: undefined } as Book;
    latest = book;
    book.opened = dispatch(makeBook(book, replaced));
    return book.opened;
  };

/** After a failure: the same photos, and the title that was written meanwhile. */
export const startLatestBookAgain = () => startBook(latest);

/** For a book that could not be made yet. */
export function titleLatestBook(coverTitle: string) {
  latest.coverTitle = coverTitle;
}
