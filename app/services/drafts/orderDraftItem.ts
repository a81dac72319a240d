import type { DesignIssueSummary } from '../../design/structure/issues/DesignIssue';
import { DesignIssueType } from '../../design/structure/issues/DesignIssueType';
import {
  getDesignIssues,
  getPhotobookDesignIssues,
} from '../../design/structure/issues/getDesignIssues';
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { ProductType } from '../../products/ProductType';
import { CARDS_IDS } from '../../products/productTypeIds';
import { productTypeFromTypeId } from '../../products/productTypePredicates';
import { lowDpiResolutionSelector } from '../../state/issuesTracker';
import type { AppThunk } from '../../state/types';
import { is4PagesWarningEnabled } from '../configuration/backendConfig';
import { addDesignToCart } from '../design/loading/addDesignToCart';
import { loadCustomerDesign } from '../design/loading/loadCustomerDesign';
import { loadLowDpiRequirements } from '../design/useLowDPIWarning';
import { googlePhotosRefreshed } from '../photoSources/google/refreshGooglePhotosInDesign';
import { getPriceLists } from '../prices/priceLists';

const PHOTOBOOK_KINDS = [
  DesignIssueType.BAD_PHOTO_RESOLUTION,
  DesignIssueType.REVIEW_CROPPED_AREAS,
  DesignIssueType.EMPTY_PHOTO_FRAME,
  DesignIssueType.UPLOAD_FAILED,
];

/** What the customer should know before the open design is ordered as it is. */
export const getAllDesignIssues =
  (productTypeId: number, design: DesignStructure): AppThunk<Promise<DesignIssueSummary[]>> =>
  async (dispatch, getState) => {
    if (productTypeFromTypeId(productTypeId) === ProductType.Flipbook) {
      const areFourWanted = await is4PagesWarningEnabled().catch(() => false);
      const kinds = areFourWanted
        ? [...PHOTOBOOK_KINDS, DesignIssueType.FOUR_PAGES_MULTIPLE]
        : PHOTOBOOK_KINDS;
      return getPhotobookDesignIssues(design, kinds, getState().backgroundUpload);
    }
    await dispatch(loadLowDpiRequirements());
    const state = getState();
    return getDesignIssues(
      design.pages,
      null,
      state.backgroundUpload,
      productTypeId,
      lowDpiResolutionSelector(state),
    );
  };

/** Cards are bought by the ten, unless their price list begins with another number. */
const CARDS = 10;

async function getQuantity({ productTypeId, categoryId, productId }: DesignStructure) {
  if (!CARDS_IDS.includes(Number(productTypeId))) return 1;
  const [list] = (await getPriceLists(categoryId ?? undefined, [Number(productId)])) ?? [];
  return list?.prices?.find(({ d }) => d)?.q ?? CARDS;
}

interface DesignToOrder {
  customerDesignId: number;
  productTypeId: number;
  /** When the shop saved it last, as far as the caller knows: in its seconds. */
  newestTimestamp?: number;
  skipsIssueCheck?: boolean;
  /** Asked before it goes into the basket. */
  isStillWanted?: () => boolean;
}

/**
 * Puts a saved design into the basket, unless something is wrong with it: then resolves with that.
 * Rejects when it can't be opened.
 */
export const orderDraftItem =
  ({
    customerDesignId,
    productTypeId,
    newestTimestamp,
    skipsIssueCheck = false,
    isStillWanted = () => true,
  }: DesignToOrder): AppThunk<Promise<DesignIssueSummary[]>> =>
  async (dispatch, getState) => {
    const isOpen = () => getState().designStructure.customerDesignId === customerDesignId;
    if (!skipsIssueCheck || !isOpen()) {
      const design = { customerDesignId, productTypeId, newestTimestamp };
      await dispatch(loadCustomerDesign({ ...design, reorder: false }));
      await googlePhotosRefreshed();
      if (!isOpen()) throw new TypeError('Another design was opened meanwhile');
    }
    if (!skipsIssueCheck) {
      const issues = await dispatch(getAllDesignIssues(productTypeId, getState().designStructure));
      if (issues.length > 0) return issues;
    }
    const design = getState().designStructure;
    const quantity = await getQuantity(design);
    // Whatever is open now goes into the basket.
    if (!isOpen() || !isStillWanted()) return [];
    const { posterBindingProductId, categoryId } = design;
    dispatch(addDesignToCart({ quantity, posterBindingProductId, categoryId }));
    return [];
  };
