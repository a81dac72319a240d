/*
 * Thunks that put layouts on the pages of the open design. They share one pattern: read the design
 * from the state, let a pure helper work out the new pages, and store the result in one dispatch.
 * applyLayoutByProductType chooses the page by product, while the caption fixes go from a reported
 * issue to the affected pages and give each a layout that has room for its text.
 */
import {
  getCaptionLayoutIssuePageIndexes,
  hasLostCaption,
} from '../../design/structure/issues/captionIssues';
import type { DesignIssueSummary } from '../../design/structure/issues/DesignIssue';
import { DesignIssueType } from '../../design/structure/issues/DesignIssueType';
import { getDesignIssues } from '../../design/structure/issues/getDesignIssues';
import { applyLayoutToPageHelper } from '../../design/structure/pages/applyLayout';
import { applyLayoutToCanvasHelper } from '../../design/structure/pages/applyLayoutToCanvasHelper';
import { getPhotoCaption } from '../../design/structure/pages/captions';
import { getCaptionFixLayout } from '../../design/structure/pages/getCaptionFixLayout';
import { toggleTitleOnSpineHelper } from '../../design/structure/pages/photoUpdates';
import type {
  DesignImage,
  PageLayout,
  PageRecord,
} from '../../design/structure/record/DesignStructure';
import { getDesignProductTypeId } from '../../design/structure/record/getDesignProductTypeId';
import { LayoutType } from '../../design/structure/record/LayoutType';
import { mapChanged, replaceAt, withFields } from '../../design/structure/record/records';
import { ProductType } from '../../products/ProductType';
import { WALL_PRINTS } from '../../products/WALL_PRINTS';
import * as designStructure from '../../state/designStructure';
import { setPages } from '../../state/designStructure';
import { isLayflatDesignStructure } from '../../state/designStructureSelectors';
import { editedProductTypeSelector } from '../../state/editorSelectors';
import { currentPhotobookPageIndexSelector } from '../../state/photobookEditor';
import type { AppThunk } from '../../state/types';

/**
 * The new pages are returned as well as stored, so a caller can go on with them without reading
 * the state again.
 */
export const applyLayoutToPage =
  (pageIndex: number, layout: PageLayout): AppThunk<PageRecord[]> =>
  (dispatch, getState) => {
    const pages = applyLayoutToPageHelper(getState().designStructure, pageIndex, layout);
    dispatch(setPages(pages));
    return pages;
  };

/** For products whose page stays the same one in every layout. */
export const applyLayoutToCanvas =
  (layout: PageLayout, pageIndex = 0): AppThunk<PageRecord[]> =>
  (dispatch, getState) => {
    const pages = applyLayoutToCanvasHelper(getState().designStructure, pageIndex, layout);
    dispatch(setPages(pages));
    return pages;
  };

/**
 * Leaves out the index, so the layout goes to page 0.
 */
export const applyLayoutToMug = (layout: PageLayout) => applyLayoutToCanvas(layout);

/** Those whose one page the customer lays out. */
const SINGLE_PAGE_PRODUCTS: readonly ProductType[] = [
  ...WALL_PRINTS,
  ProductType.Poster,
  ProductType.WallArt,
];

/** Cards, calendars and the like have layouts of their own and don't take these. */
export const applyLayoutByProductType =
  (layout: PageLayout, pageIndex?: number): AppThunk =>
  (dispatch, getState) => {
    const state = getState();
    const productType = editedProductTypeSelector(state);
    // Either sign is enough: the design itself or the product type in the editor. This is the only
    // branch that uses pageIndex; the ones below lay out page 0 even if a caller passes another
    // index.
    if (isLayflatDesignStructure(state) || productType === ProductType.Layflat) {
      // Page 0 is a valid choice, so only a missing index may fall back to the open page; with ||
      // a 0 would be replaced too.
      const index = pageIndex ?? currentPhotobookPageIndexSelector(state);
      dispatch(applyLayoutToCanvas(layout, index));
    } else if (productType === ProductType.Mug) {
      dispatch(applyLayoutToMug(layout));
    } else if (SINGLE_PAGE_PRODUCTS.includes(productType)) {
      dispatch(applyLayoutToCanvas(layout));
    }
  };

export const toggleTitleOnSpine =
  (isShown: boolean): AppThunk =>
  (dispatch, getState) => {
    dispatch(
      designStructure.setData(toggleTitleOnSpineHelper(getState().designStructure, isShown)),
    );
  };

/**
 * A photo without a layoutType comes back as the same object, and any other gets NORMAL. It runs
 * after the new layout is applied, so that no photo keeps a way of being placed that was chosen
 * for the old one.
 */
const asNormalPhoto = (image: DesignImage) =>
  image.layoutType ? withFields(image, { layoutType: LayoutType.NORMAL }) : image;

/** Gives pages whose caption is not printed a layout that prints it, with all their photos. */
export const fixCaptionIncompatibleLayouts =
  (issue?: Pick<DesignIssueSummary, 'count' | 'firstPageIndex'> | null): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Nothing is awaited below, so this one reading of the design stays valid until setPages at
    // the end.
    const { designStructure: design } = getState();
    const { format } = design;
    // No issue, a count of zero or a design without a format ends here, before anything is
    // dispatched.
    if (!issue?.count || !format) return;
    // A single page is taken straight from the issue. For more, the issue only knows the first, so
    // the others are looked up and narrowed to those that have lost a caption: a count of 2
    // starting at page 4 may give [4, 5].
    const indexes =
      issue.count === 1
        ? [issue.firstPageIndex]
        : getCaptionLayoutIssuePageIndexes(design.pages).filter((index) =>
            hasLostCaption(design.pages[index]!),
          );
    // Each step receives the pages as the step before left them. A page that doesn't exist, or for
    // which no layout is found, is passed over and the rest are still fixed.
    const pages = indexes.reduce((before, index) => {
      const page = before[index];
      const layout = page && getCaptionFixLayout(format.formatObject, page);
      if (!layout) return before;
      // Some captions only the photo knows: its page had no text to show them in.
      const savedCaption = page.savedCaption || getPhotoCaption(page.images[0]);
      // This has to come before the layout is applied: the helpers see nothing but the design they
      // are given, so the caption must already be on its page. An empty savedCaption also gives
      // way to the caption of the first photo.
      const captioned = replaceAt(before, index, withFields(page, { savedCaption }));
      // Pages with groups are laid out by the canvas helper. Both helpers take the same arguments
      // and return the whole list of pages, so the steps after this don't differ.
      const layOut = page.groups ? applyLayoutToCanvasHelper : applyLayoutToPageHelper;
      // The design must carry `captioned` and not its own pages; otherwise the caption just set
      // and the pages fixed in earlier steps would be lost.
      const laidOut = layOut({ ...design, pages: captioned }, index, layout);
      const images = mapChanged(laidOut[index]!.images, asNormalPhoto);
      return replaceAt(laidOut, index, withFields(laidOut[index]!, { images }));
    }, design.pages);
    // One dispatch for all pages, so the state never holds a book that is half fixed.
    dispatch(setPages(pages));
  };

/** The same for all pages of the open design that have lost theirs. */
export const fixLostCaptions = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { designStructure: design } = getState();
  const kinds = [DesignIssueType.LAYOUT_NOT_COMPATIBLE];
  // Without such an issue the list is empty and `issue` is undefined, which the fix takes as
  // nothing to do.
  const [issue] = getDesignIssues(design.pages, kinds, null, getDesignProductTypeId(design));
  await dispatch(fixCaptionIncompatibleLayouts(issue));
};
