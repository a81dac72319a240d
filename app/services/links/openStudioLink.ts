import { dispatch } from '../../runtime';
import { reset } from '../../state/abstractProductDesign';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { abstractProductDesignGet, studioGetPageRequest } from '../studio/studioRequests';
import type { DeepLink, LinkParams } from './DeepLink';
import { openFresh, openInPlace } from './openRoute';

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

async function findStudioDesign({ designId }: LinkParams) {
  if (!designId) return undefined;
  const page = await studioGetPageRequest();
  return ((page?.landingPages ?? []) as StudioTab[])
    .flatMap(({ sections }) => sections ?? [])
    .flatMap(({ designs, items }) => [designs, ...(items ?? []).map((item) => item.designs)])
    .flatMap((designs) => designs ?? [])
    .findLast((design) => String(design.designId) === designId);
}

function chooseDesign(productId: number) {
  trackAnalyticsEvent(AnalyticsEvent.SS_SELECT_PRODUCT, { productId }, [
    AnalyticsProvider.FIREBASE,
  ]);
  dispatch(reset());
}

/** The studio's landing page, or one of the designs that it shows. */
export async function openStudioSelection(link: DeepLink) {
  const design = await findStudioDesign(link.params);
  if (!design) return openFresh(link, 'StudioSelection', link.params);
  chooseDesign(design.productId);
  await openFresh(link, 'ViewStudioDesignFamily', {
    categoryId: design.categoryId,
    designId: design.designIdEncrypted,
  });
}

async function findProductOfDesign({ designId, cid }: LinkParams) {
  if (!designId || !cid) return undefined;
  const answer = await abstractProductDesignGet(String(cid), String(designId));
  return answer?.designAbstractProduct?.designProductItems.findLast(
    ({ encDesignId }) => encDesignId === designId,
  )?.product;
}

/** The product page of a public design: of the studio's, or of one to make one's own. */
export async function openDesignPage(link: DeepLink) {
  const { params } = link;
  if (params.isStudioSelection !== '1') {
    dispatch(reset());
    return openInPlace(link, 'ViewDesignFamily', params);
  }
  const product = await findProductOfDesign(params);
  if (!product) return openInPlace(link, 'StudioSelection', params);
  chooseDesign(product.productId);
  openInPlace(link, 'ViewStudioDesignFamily', {
    categoryId: params.cid,
    designId: params.designId,
  });
}
