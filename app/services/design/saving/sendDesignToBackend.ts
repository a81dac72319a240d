/*
 * Turns a design into what the shop stores and sends it through one of two save calls. Frames are
 * first pointed at their images, and photos still without an upload are counted, which decides
 * whether the save is marked complete. Spread designs then go as a prepared document to
 * `saveDesignV3`; other products are exported in a page layout chosen by product type and go to
 * `saveDesignV2`. The caller's `options` reach either call untouched, while `isDelayed` is only
 * reported to analytics.
 */
import {
  exportCalendarPages,
  exportCardSpreads,
  exportPagesWithoutBleed,
  exportPhotobookPages,
  exportSingleSidedPages,
} from '../../../design/formats/shortKey/exportPages';
import { markNotUploadedImages } from '../../../design/formats/shortKey/markNotUploadedImages';
import { listElements } from '../../../design/formats/shortKey/ShortKeyPage';
import {
  buildSpineDataForSingleBook,
  getCoverTitleText,
} from '../../../design/formats/shortKey/spine';
import { shouldSplitPages } from '../../../design/formats/shortKey/spreadHalves';
import { findLeftOut } from '../../../design/structure/pages/leftOut';
import { BackendSyncStatus } from '../../../design/structure/record/BackendSyncStatus';
import type { DesignStructure, PageRecord } from '../../../design/structure/record/DesignStructure';
import { getDesignProductTypeId } from '../../../design/structure/record/getDesignProductTypeId';
import { getUploadItemsFromPages } from '../../../design/structure/record/getUploadItemsFromPages';
import {
  isCalendarTypeId,
  isCanvasTypeId,
  isMugTypeId,
  isPhotobookTypeId,
  isSpreadDesignTypeId,
} from '../../../products/productTypePredicates';
import {
  type PageWithUploadData,
  pagesWithUploadedImageDataSelector,
} from '../../../state/designStructureSelectors';
import { lowDpiResolutionSelector } from '../../../state/issuesTracker';
import type { AppThunk } from '../../../state/types';
import { countNotUploadedImages } from '../../../state/uploadSelectors';
import { AnalyticsEvent } from '../../analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../analytics/trackAnalyticsEvent';
import { photosOfNewDesign } from '../../upload/fillGallery';
import { serializeToSpreadDesign } from '../serializeToSpreadDesign';
import { prepareSpreadDesign, resolveSpreadDesignForSave } from './prepareSpreadDesign';
import { type SavedDesign, type SaveOptions, saveDesignV2, saveDesignV3 } from './saveDesign';

const CANVAS_EDITOR = 'canvas-editor';

/** These pages have one image for each frame, whatever the frame's place in the page's own list. */
const pointFramesAtOwnImages = (page: PageWithUploadData) =>
  ({
    ...page,
    frameImageMap: page.frameImageMap.map((placement, index) => ({
      ...placement,
      imageIdx: page.images[index] ? index : null,
    })),
  }) as PageRecord;

/** The pages in the form that the shop expects for the product. */
function exportDesign(design: DesignStructure, pages: PageRecord[], productTypeId: number | null) {
  // The first match wins and card spreads are what is left over, so a product type that none of
  // these checks knows, or null, is exported as a card unless the funnel says canvas.
  if (isPhotobookTypeId(productTypeId)) {
    return exportPhotobookPages(pages, buildSpineDataForSingleBook(design));
  }
  // A mug's page covers the whole sheet already.
  if (isMugTypeId(productTypeId)) return exportPagesWithoutBleed(pages);
  if (isCalendarTypeId(productTypeId)) return exportCalendarPages(pages, productTypeId);
  // The funnel counts as much as the type: a design begun in the canvas editor is exported
  // single-sided even if its product type is no canvas.
  if (isCanvasTypeId(productTypeId) || design.extraParams?.posterEditorFunnel === CANVAS_EDITOR) {
    return exportSingleSidedPages(pages);
  }
  // Two pages are never folded, whatever the folding type says: where pages should be split, 4
  // pages give true and 2 give false.
  const isFolded = shouldSplitPages(design.foldingType, productTypeId) && pages.length > 2;
  return exportCardSpreads(pages, design.orientationId, isFolded);
}

/**
 * Saves a design in the shop, as it stands there already or as a new one. Resolves with nothing for
 * a design without pages; rejects when it is not saved.
 */
export const sendDesignToBackend =
  (
    design: DesignStructure,
    { isDelayed = false, ...options }: SaveOptions & { isDelayed?: boolean } = {},
  ): AppThunk<Promise<SavedDesign | undefined>> =>
  async (dispatch, getState) => {
    // The selectors read the design from the state, and the one to be saved need not be the one in
    // the store. It is put in place in a copy, so the store keeps its own.
    const state = { ...getState(), designStructure: design };
    // With images for the first and third of three frames, `imageIdx` becomes 0, null and 2. The
    // exporters get these pages and not `design.pages`.
    const pages = pagesWithUploadedImageDataSelector(state).map(pointFramesAtOwnImages);
    if (pages.length === 0) return undefined;

    const { customerDesignId, categoryId, format, extraParams } = design;
    // A design that the shop knows keeps its own list. For a new one the list is worked out from
    // the store's real state, not from the copy above.
    const photos = customerDesignId ? design.photos : photosOfNewDesign(design, getState());
    // Only a single page is laid out anew without the others.
    const leftOut = design.pages.length === 1 ? findLeftOut(design.pages[0]!) : undefined;
    const encPublicDesignId = format?.formatObject?.public_design_id ?? design.encPublicDesignId;
    const productTypeId = getDesignProductTypeId(design);
    // A single photo without an upload makes the save INCOMPLETE. `sendDrafts` looks for that
    // status and sends the design again once its photos have arrived.
    const missing = countNotUploadedImages(getUploadItemsFromPages(design.pages), state);
    const backendSyncStatus =
      missing > 0 ? BackendSyncStatus.INCOMPLETE : BackendSyncStatus.COMPLETE;

    // This branch returns by itself, so the page export, the marking of missing images and the
    // analytics event below don't happen for spread designs.
    if (isSpreadDesignTypeId(productTypeId)) {
      const prepared = await prepareSpreadDesign(design, productTypeId);
      // The structure and the product id that are saved both come from this answer, not straight
      // from the design.
      const { designStructure, productId } = await resolveSpreadDesignForSave(
        state,
        await serializeToSpreadDesign(prepared, lowDpiResolutionSelector(state)),
        productTypeId,
        design.productId,
      );
      return dispatch(
        saveDesignV3(
          {
            customerDesignId,
            categoryId,
            structure: designStructure,
            backendSyncStatus,
            encPublicDesignId,
            photos,
            productId,
            encryptedDesignId: design.encryptedDesignId,
            draftId: design.draftId,
            // Where this form has no field of its own for it.
            extraParams: {
              leftOut,
              posterBindingProductId: design.posterBindingProductId,
              awaitedFrom: extraParams?.awaitedFrom,
            },
          },
          options,
        ),
      );
    }

    const exported = exportDesign(design, pages, productTypeId);
    const structure = missing > 0 ? markNotUploadedImages(exported) : exported;
    const exportedPages = Object.values(structure);
    // `emptyPages` holds positions counted from zero: if the second and fourth of four exported
    // pages have no elements, it is "1,3".
    trackAnalyticsEvent(
      AnalyticsEvent.SAVE_DESIGN_STRUCTURE_TO_BACKEND,
      {
        encPublicDesignId,
        productTypeId,
        customerDesignId,
        backendSyncStatus,
        notUploadedImagesCount: missing,
        delayed: isDelayed,
        photos: design.photos.length,
        pages: exportedPages.length,
        emptyPages: exportedPages
          .flatMap((page, at) => (listElements(page).length ? [] : at))
          .join(),
      },
      [AnalyticsProvider.FIREBASE],
    );
    const hasTitle = isPhotobookTypeId(productTypeId) || isMugTypeId(productTypeId);
    // Fields after the spread replace the design's own. An older `leftOut` in `extraParams` is
    // overwritten even when there is none now, since keeping it would describe a layout that no
    // longer applies.
    return dispatch(
      saveDesignV2(
        {
          ...design,
          photos,
          encPublicDesignId,
          productTypeId,
          customerDesignId,
          structure,
          backendSyncStatus,
          extraParams: leftOut || extraParams?.leftOut ? { ...extraParams, leftOut } : extraParams,
          title: hasTitle ? getCoverTitleText(design.pages[0]) : undefined,
        },
        options,
      ),
    );
  };
