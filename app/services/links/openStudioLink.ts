/*
 * Leads links to the studio's selection, to one of its designs, or to the page of another public
 * design. A studio design is looked up first, because its product has to be known before
 * chooseDesign reports it and resets the design state; then the page opens. openStudioSelection
 * starts from a fresh home tab, while openDesignPage opens above what the customer sees.
 */
import { dispatch } from '../../runtime';
import * as abstractProductDesign from '../../state/abstractProductDesign';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { abstractProductDesignGet, studioGetPageRequest } from '../studio/studioRequests';
import type { DeepLink, LinkParams } from './DeepLink';
import { categoryOf, flag, needed, number, text } from './linkValues';
import { openFresh, openInPlace } from './openRoute';

/**
 * A link to the selection names designId, but the design's page is given designIdEncrypted.
 */
interface StudioDesign {
  designId: number | string;
  designIdEncrypted: string;
  categoryId: number;
  productId: number;
}

interface DesignList {
  designs?: StudioDesign[];
}

interface StudioTab {
  sections?: (DesignList & { items?: DesignList[] })[];
}

async function findStudioDesign(link: LinkParams) {
  const designId = text(link.designId);
  if (!designId) return undefined;
  const page = await studioGetPageRequest();
  // Designs lie in a section itself or in its items. A section with [A] whose items hold [B] and
  // [C] gives A, B, C, and a missing list counts as empty. Of several designs with the same id the
  // last is taken.
  return ((page?.landingPages ?? []) as StudioTab[])
    .flatMap(({ sections }) => sections ?? [])
    .flatMap(({ designs, items }) => [designs, ...(items ?? []).map((item) => item.designs)])
    .flatMap((designs) => designs ?? [])
    .findLast((design) => String(design.designId) === designId);
}

/**
 * Has to run before the page opens, so that the reset doesn't hit what the new page puts into the
 * state.
 */
function chooseDesign(productId: number) {
  trackAnalyticsEvent(AnalyticsEvent.SS_SELECT_PRODUCT, { productId }, [
    AnalyticsProvider.FIREBASE,
  ]);
  dispatch(abstractProductDesign.reset());
}

/** The studio's landing page, or one of the designs that it shows. */
export async function openStudioSelection(link: DeepLink) {
  const design = await findStudioDesign(link.params);
  // No id in the link, or one that the landing page doesn't show, leads to the selection.
  if (!design) return openFresh(link, 'StudioSelection');
  chooseDesign(design.productId);
  await openFresh(link, 'ViewStudioDesignFamily', {
    categoryId: design.categoryId,
    designId: design.designIdEncrypted,
  });
}

/**
 * The id is the encrypted one here, as it is compared with encDesignId. Without both values no
 * request is made.
 */
async function findProductOfDesign(categoryId?: number, designId?: string) {
  if (!designId || !categoryId) return undefined;
  const answer = await abstractProductDesignGet(categoryId, designId);
  return answer?.designAbstractProduct?.designProductItems.findLast(
    ({ encDesignId }) => encDesignId === designId,
  )?.product;
}

/** The product page of a public design: of the studio's, or of one to make one's own. */
export async function openDesignPage(link: DeepLink) {
  const { params } = link;
  if (!flag(params.isStudioSelection)) {
    const design = {
      categoryId: needed(categoryOf(params)),
      designId: needed(text(params.designId)),
      productTypeId: number(params.productTypeId),
      spotFinishId: number(params.spotFinishId),
      trimId: number(params.trimId),
      categoryAnalyticsName: text(params.categoryAnalyticsName),
      isSelectMyPhotos: flag(params.isSelectMyPhotos),
      isPublicNonPersonalized: flag(params.isPublicNonPersonalized),
    };
    // Comes after the values are read: a link without a category or design throws above, and the
    // state keeps its design.
    dispatch(abstractProductDesign.reset());
    return openInPlace(link, 'ViewDesignFamily', design);
  }
  // Nothing throws for a studio link that lacks a value; it falls back to the selection. A
  // categoryId of 0 or below counts as lacking too.
  const categoryId = categoryOf(params);
  const designId = text(params.designId);
  const product = await findProductOfDesign(categoryId, designId);
  if (!categoryId || !designId || !product) return openInPlace(link, 'StudioSelection');
  chooseDesign(product.productId);
  openInPlace(link, 'ViewStudioDesignFamily', { categoryId, designId });
}
