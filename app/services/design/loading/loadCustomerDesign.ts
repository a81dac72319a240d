import { numberOf } from '../../../design/formats/numberOf';
import { getCalendarFormat } from '../../../design/formats/shortKey/convertCalendarDesign';
import { convertPublicDesignPages } from '../../../design/formats/shortKey/convertPublicDesignPages';
import { listElements } from '../../../design/formats/shortKey/ShortKeyPage';
import { shouldSplitPages } from '../../../design/formats/shortKey/spreadHalves';
import { mergeInputPhotosIntoPages } from '../../../design/layouts/mergeInputPhotosIntoPages';
import { BackendSyncStatus } from '../../../design/structure/record/BackendSyncStatus';
import type { DesignStructure, PageRecord } from '../../../design/structure/record/DesignStructure';
import { getUploadItemsFromPages } from '../../../design/structure/record/getUploadItemsFromPages';
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { getLocale } from '../../../localisation/locale';
import {
  isAcrylicPrintTypeId,
  isCanvasTypeId,
  isFamilyPlannerTypeId,
  isLayflatTypeId,
  isMetallicPrintTypeId,
  isMugTypeId,
  isPhotobookTypeId,
  isSpreadDesignTypeId,
  isWallCalendarTypeId,
} from '../../../products/productTypePredicates';
import { setProductUid } from '../../../state/appLanding';
import { getRemotePhotosForCurrentDesign } from '../../../state/designPhotos';
import { isDesignInCart } from '../../../state/designStructureSelectors';
import type { AppThunk, RootState } from '../../../state/types';
import {
  countNotUploadedImages,
  getNewestDraftDesignForCustomerDesign,
} from '../../../state/uploadSelectors';
import { fromShopTime } from '../../api/shopClock';
import { fetchCustomerDesignV3 } from '../../links/deepLinkRequests';
import { refreshGooglePhotosInDesign } from '../../photoSources/google/refreshGooglePhotosInDesign';
import { getPublicDesign } from '../getPublicDesign';
import { fixLostCaptions } from '../layoutThunks';
import { parseProductDesignStructure } from '../parseProductDesignStructure';
import { parseSpreadDesignStructure } from '../parseSpreadDesignStructure';
import { fetchDesignPhotos } from '../requests/fetchDesignPhotos';
import { loadCustomerClipArts } from '../requests/loadCustomerClipArts';
import { fetchSavedAt } from '../saving/customerDesignRequests';
import { designOfDraft } from '../saving/drafts';
import { isOutdated } from '../saving/isOvertaken';
import { openStoredDesign, replaceDesign } from '../saving/openStoredDesign';
import { convertFlipbookDesign } from './convertFlipbookDesign';
import { convertMugDesign, convertWallArtDesign } from './convertWallArtDesign';
import {
  type CustomerDesign,
  type CustomerDesignV3,
  customerDesignGetRequest,
  getPersonalizedDesignRequest,
} from './customerDesigns';
import { isLatestLoad, setLastLoadUUID } from './latestLoad';
import { completeCalendar, readCalendar } from './loadCalendar';
import type { DesignStructureOptions } from './loadPublicDesign';
import { mergePhotoLists } from './mergePhotoLists';
import { fetchPosterBindings, findCartFrameItem } from './posterBindings';
import { readSheet } from './readSheet';
import { resetEditorSlices } from './resetEditorSlices';

type Content = Partial<DesignStructure> & Pick<DesignStructure, 'pages' | 'photos'>;

const isCalendarTypeId = (id: number | null | undefined) =>
  isWallCalendarTypeId(id) || isFamilyPlannerTypeId(id);

/** A design that was written by this app: see `isOwnDocument`. */
const STORED = { isOwnDocument: true };

/** Whether the shop's copy has samples in place of photos that only this phone has. */
const hasOwnPhotos = ({ backendSyncStatus, pages }: DesignStructure, state: RootState) =>
  backendSyncStatus === BackendSyncStatus.INCOMPLETE &&
  countNotUploadedImages(getUploadItemsFromPages(pages), state) > 0;

/** Whether no other phone has done newer work, which the shop saved at `savedAt`. */
const isDraftWanted = (draft: DesignStructure, savedAt: number, state: RootState) =>
  hasOwnPhotos(draft, state) ||
  !isOutdated(draft, savedAt, state.draft[draft.draftId ?? '']?.unansweredSave);

/** The frame with which the design lies in the basket wins over the one that a caller knows of. */
const withFrameOf = <O extends DesignStructureOptions>(options: O, frameId: number | undefined) => {
  if (!frameId) return options;
  const { posterBindingProductId, ...others } = options;
  return others;
};

/** Completes a draft with what the shop knows better. */
const refreshDraft =
  (draft: DesignStructure, serverPhotos: SourcePhoto[]): AppThunk<Promise<DesignStructure>> =>
  async (dispatch, getState) => {
    const design = {
      ...draft,
      photos: mergePhotoLists(draft.photos ?? [], serverPhotos),
      bindings: await fetchPosterBindings(draft, true),
      posterBindingProductId: findCartFrameItem(draft.customerDesignId)(getState())?.productId,
    };
    const { productTypeId, categoryId, encPublicDesignId, calendarStartDate, pages } = draft;
    if (!productTypeId || !isCalendarTypeId(productTypeId)) return design;
    const formatBase = {
      product_type_id: productTypeId,
      category_id: categoryId,
      public_design_id: encPublicDesignId,
    };
    const { orientationId } = draft;
    const calendar = { productTypeId, orientationId, calendarStartDate, isStored: true };
    return {
      ...design,
      format: draft.format ?? getCalendarFormat(pages, formatBase),
      // The editor gives it the days of this country, and with them the places of the events.
      pages:
        draft.daysLocale === getLocale()
          ? await dispatch(completeCalendar(pages, calendar))
          : pages,
    };
  };

/** The shop keeps no print safety margin with a design, and with a document no bleed: its template has them. */
async function fetchEdges(encPublicDesignId = '') {
  const template = await getPublicDesign(encPublicDesignId).catch(() => undefined);
  const { bleed, margin } = Object.values(template?.structure ?? {})[0] ?? {};
  return { bleed: numberOf(bleed), margin: numberOf(margin) };
}

/** A page that was measured with its bleed. */
const withEdges = ({ format, ...page }: PageRecord, bleed: number, margin: number): PageRecord => ({
  ...page,
  format: {
    ...format,
    visible_width: format.visible_width - 2 * bleed,
    visible_height: format.visible_height - 2 * bleed,
    bleed,
    printSafetyMargin: margin || format.printSafetyMargin,
  },
});

/** Reads the pages in which the shop keeps a design, each product in its own way. */
const readPages =
  (design: CustomerDesign, isPersonalized: boolean): AppThunk<Promise<Content>> =>
  async (dispatch) => {
    const { productTypeId, foldingType, extraParams, calendarStartDate } = design;
    const productId = design.productId!;
    if (isPhotobookTypeId(productTypeId)) {
      return (await convertFlipbookDesign(
        design.structure,
        productId,
        {},
        productTypeId,
      )) as Content;
    }
    if (isMugTypeId(productTypeId)) return convertMugDesign(design.structure, productId);
    if (
      isCanvasTypeId(productTypeId) ||
      isAcrylicPrintTypeId(productTypeId) ||
      isMetallicPrintTypeId(productTypeId) ||
      extraParams?.posterEditorFunnel === 'canvas-editor'
    ) {
      const read = await convertWallArtDesign(design.structure, productId, productTypeId);
      if (!read) throw new Error(`The shop has no format for product ${productId}`);
      return read;
    }
    const { margin } = await fetchEdges(design.encPublicDesignId);
    const structure = Object.values(design.structure).map((page) => ({ margin, ...page }));
    if (isCalendarTypeId(productTypeId)) {
      const formatBase = {
        product_type_id: productTypeId,
        category_id: design.categoryId,
        public_design_id: design.encPublicDesignId,
      };
      const { orientationId } = design;
      const isStored = !isPersonalized;
      const calendar = { productTypeId, orientationId, calendarStartDate, isStored };
      return dispatch(readCalendar(structure, design.staticElements, formatBase, calendar));
    }
    const isFolded = shouldSplitPages(foldingType, productTypeId);
    const hasPanels = structure.some((page) => listElements(page).some(({ fpnr }) => fpnr));
    if (isFolded || !hasPanels) return convertPublicDesignPages(structure, isFolded);
    // Up to version 5.4 three or four labels were stored as a folded card, which has four pages.
    const read = convertPublicDesignPages(structure, true);
    return { ...read, pages: read.pages.filter(({ layout }) => layout?.frames.length) };
  };

/** Reads the document of spreads in which the shop keeps a design. */
const readSpreads =
  (design: CustomerDesignV3, typeHint: number | undefined): AppThunk<Promise<Content>> =>
  async (dispatch) => {
    const { designStructure: document, productId, productTypeId, encPublicDesignId } = design;
    const read = isLayflatTypeId(typeHint)
      ? await parseSpreadDesignStructure(document, productId, STORED)
      : await parseProductDesignStructure({ ...design, productId: productId! }, STORED);
    if (!read) throw new Error(`The shop has no format for product ${productId}`);
    const { pages } = read;
    const content = {
      ...read,
      productUid: design.productUid,
      internalUid: design.internalUid,
      pageCount: document.page_count,
      pageCountLimit: document.page_count_limit,
    };
    if (pages.some(({ groups }) => groups?.content)) return content;
    const print = { pages, productTypeId, productId, encPublicDesignId };
    const onSheet = await dispatch(readSheet(print));
    if (onSheet) return { ...content, ...onSheet };
    const { bleed, margin } = await fetchEdges(encPublicDesignId);
    return { ...content, pages: pages.map((page) => withEdges(page, bleed, margin)) };
  };

interface CustomerDesignToLoad {
  customerDesignId: number | string;
  /** The design becomes a new one. */
  reorder?: boolean;
  /** When the shop saved the design last, as far as the caller knows. */
  newestTimestamp?: number | null;
  /** The id is that of a template, which the shop fills with the customer's photos. */
  isPersonalized?: boolean;
  quantity?: number;
  additionalDesignStructureOptions?: DesignStructureOptions;
  applyCaptionLayoutIssueFixes?: boolean;
  productTypeId?: number;
  photoIndex?: number | null;
  orderItemId?: number | null;
  filterPhotos?: unknown;
}

/**
 * Opens a design that the shop keeps for the customer, or the draft of it on this phone where that
 * is the newer one. Rejects when the design can't be had.
 */
export const loadCustomerDesign =
  ({
    customerDesignId,
    reorder = true,
    newestTimestamp,
    isPersonalized = false,
    quantity,
    additionalDesignStructureOptions = {},
    applyCaptionLayoutIssueFixes = false,
    productTypeId,
    photoIndex,
    orderItemId,
    filterPhotos,
  }: CustomerDesignToLoad): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const load = setLastLoadUUID();
    dispatch(resetEditorSlices());
    let draft = getNewestDraftDesignForCustomerDesign(customerDesignId, getState());
    const typeHint = productTypeId ?? draft?.productTypeId;

    const isDraftAllowed = !isPersonalized && !reorder;
    // The caller's list may be an hour old. Offline, it has to do.
    const asking = draft && isDraftAllowed && fetchSavedAt(customerDesignId).catch(() => 0);
    let serverPhotos: SourcePhoto[] = [];
    if (Number(customerDesignId)) {
      const answer = await dispatch(fetchDesignPhotos(customerDesignId, 0));
      if (answer) serverPhotos = getRemotePhotosForCurrentDesign(getState());
    }

    const savedAt = Math.max(newestTimestamp ?? 0, (await asking) || 0);
    // It may have been saved meanwhile, also as a new design.
    draft =
      designOfDraft(getState().draft[draft?.draftId ?? '']) ??
      getNewestDraftDesignForCustomerDesign(customerDesignId, getState());
    if (draft && isDraftAllowed && isDraftWanted(draft, savedAt, getState())) {
      const design = await dispatch(refreshDraft(draft, serverPhotos));
      if (!isLatestLoad(load)) return;
      if (design.internalUid) dispatch(setProductUid(design.internalUid));
      const frameId = design.posterBindingProductId ?? undefined;
      const options = withFrameOf(additionalDesignStructureOptions, frameId);
      dispatch(openStoredDesign(design, options));
      if (applyCaptionLayoutIssueFixes) await dispatch(fixLostCaptions());
      dispatch(refreshGooglePhotosInDesign(getState().designStructure)).catch(() => {});
      return;
    }

    let design: CustomerDesign | CustomerDesignV3;
    let content: Content;
    const isSpread = isSpreadDesignTypeId(typeHint) && !isPersonalized;
    if (isSpread) {
      const answer = (await fetchCustomerDesignV3(Number(customerDesignId))) as CustomerDesignV3;
      content = await dispatch(readSpreads(answer, typeHint));
      design = {
        ...answer,
        customerDesignId: Number(customerDesignId),
        encPublicDesignId: content.encPublicDesignId ?? answer.encPublicDesignId,
      };
      if (!isLatestLoad(load)) return;
      if (answer.internalUid) dispatch(setProductUid(answer.internalUid));
    } else {
      const answer = isPersonalized
        ? await getPersonalizedDesignRequest({
            photoIndex,
            orderItemId,
            filterPhotos,
            publicDesignId: customerDesignId,
          })
        : await customerDesignGetRequest(customerDesignId);
      if (!isLatestLoad(load)) return;
      design = { ...answer, ...(isPersonalized && { customerDesignId: undefined }) };
      content = await dispatch(readPages(answer, isPersonalized));
    }

    const bindings = await fetchPosterBindings(design, true);
    const frameId = findCartFrameItem(customerDesignId)(getState())?.productId;
    const withPhotos = mergeInputPhotosIntoPages(content.pages, serverPhotos);
    const pages = typeHint
      ? await loadCustomerClipArts(typeHint, customerDesignId, withPhotos).catch(() => withPhotos)
      : withPhotos;
    if (!isLatestLoad(load)) return;

    const isNew = reorder || isPersonalized;
    const opened: Partial<DesignStructure> = {
      quantity,
      pages,
      format: content.format ?? null,
      staticElements: content.staticElements ?? null,
      daysLocale: content.daysLocale,
      title: content.title,
      isLayflat: content.isLayflat,
      posterBindingProductId: isDesignInCart(design.customerDesignId, getState().cart.carts)
        ? frameId
        : design.posterBindingProductId,
      bindings,
      photos: mergePhotoLists(isSpread ? [] : content.photos, serverPhotos),
      // A copy has a draft of its own, or it would take the place of the original's.
      draftId: isNew ? null : (draft?.draftId ?? null),
      encPublicDesignId: design.encPublicDesignId,
      productTypeId: design.productTypeId,
      productId: design.productId,
      orientationId: design.orientationId,
      foldingType: design.foldingType,
      categoryId: design.categoryId,
      spotFinishes: design.spotFinishes,
      spotFinishId: design.spotFinishId,
      trims: design.trims ?? [],
      trimId: design.trimId,
      calendarStartDate: design.calendarStartDate,
      availableCalendarStartDates: design.availableCalendarStartDates,
      extraParams: content.extraParams ?? design.extraParams,
      availableExtraParams: design.availableExtraParams ?? [],
      customerDesignId: isNew ? null : design.customerDesignId,
      encryptedDesignId: isNew ? undefined : design.encryptedDesignId,
      lastSavedToBackendAt: isNew ? null : design.updatedAt,
      // Opening it is no change: another tab may have made one since.
      lastModified: isNew || !design.updatedAt ? undefined : fromShopTime(design.updatedAt),
      productUid: content.productUid,
      internalUid: content.internalUid,
      dimensions: content.dimensions,
      pageCountLimit: content.pageCountLimit,
      pageCount: content.pageCount,
    };
    const options = withFrameOf(additionalDesignStructureOptions, frameId);
    dispatch(replaceDesign(opened, options, !isNew));

    if (applyCaptionLayoutIssueFixes) await dispatch(fixLostCaptions());
    dispatch(refreshGooglePhotosInDesign(getState().designStructure)).catch(() => {});
  };
