/*
 * Lays out a print or mug anew in the chosen format and fits the design's first page to it. Sheet,
 * layouts and empty design are made from the same paper format, and the store is changed just when
 * all of them exist. Afterwards the frames for the new size are fetched without holding up the
 * change.
 */
import { generateMugLayouts } from '../../../design/layouts/generateMugLayouts';
import {
  enlargeToSheet,
  generateWallArtLayouts,
} from '../../../design/layouts/generateWallArtLayouts';
import { fitToSheet } from '../../../design/structure/pages/moveToSheet';
import { findMatchingOptionId } from '../../../products/frameChoices';
import type { PaperFormatRecord } from '../../../products/paperFormats';
import { isMugTypeId } from '../../../products/productTypePredicates';
import * as designStructure from '../../../state/designStructure';
import { requestSaveToBackend } from '../../../state/designStructure';
import type { AppThunk } from '../../../state/types';
import { syncPosterBindingToCart } from '../editing/syncPosterBindingToCart';
import { createDesignFromPaperFormat } from '../loading/createDesignFromPaperFormat';
import { fetchPosterBindings } from '../loading/posterBindings';
import { offerLayouts } from '../opening/openLaidOutEditor';

/** Each size has frames of its own: the design gets the one that looks like the one before. */
const refreshDesignBindings = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { bindings, posterBindingProductId: id, productId } = getState().designStructure;
  if (!bindings?.length) return;
  // `Number` lets an id that is kept as text match. No match means no frame was chosen, and 0 is
  // stored below.
  const before = bindings.find((each) => each.id === Number(id));
  const offered = await fetchPosterBindings(getState().designStructure, true);
  // The format was changed again during the fetch: these frames are for the wrong size, and the
  // later change fetches its own.
  if (getState().designStructure.productId !== productId) return;
  const posterBindingProductId = before?.id ? findMatchingOptionId(offered ?? [], before) : 0;
  dispatch(designStructure.adjustDesign({ bindings: offered, posterBindingProductId }));
  // Asks for the former id, so the cart is also synced when no frame matches any more and the
  // choice became 0.
  if (id) await dispatch(syncPosterBindingToCart());
};

/** Makes a print or a mug, which the app lays out itself, in another format. */
export const changeDesignFormat =
  (paperFormat: PaperFormatRecord): AppThunk =>
  (dispatch, getState) => {
    const design = getState().designStructure;
    const [page] = design.pages;
    if (!page) return;
    const { productTypeId } = paperFormat;
    const isMug = isMugTypeId(productTypeId);
    const sheet = enlargeToSheet(paperFormat);
    const generated = isMug
      ? generateMugLayouts(sheet, productTypeId)
      : generateWallArtLayouts(sheet, productTypeId);
    const made = dispatch(createDesignFromPaperFormat(sheet, isMug ? 'mug' : 'canvas'));
    // Comes before the first change to the open design's data, so a format without layouts leaves
    // it as it is.
    if (!generated || !made.pages?.[0]) return;

    const { layouts } = generated;
    // The page's layout is looked up by name among the new ones; if the format lacks it, `own` is
    // undefined and `layouts` is what remains to choose from.
    const fitted = fitToSheet(page, made.pages[0], {
      format: made.format ?? null,
      own: layouts.find(({ name }) => name === page.layout?.name),
      layouts,
    });
    dispatch(offerLayouts(generated));
    // Everything but the photos and the fitted page comes from the newly made design.
    dispatch(designStructure.setData({ ...made, photos: design.photos, pages: [fitted] }));
    dispatch(requestSaveToBackend());
    // Without an answer the frame stays chosen, and is asked for again with the next change.
    dispatch(refreshDesignBindings()).catch(() => {});
  };
