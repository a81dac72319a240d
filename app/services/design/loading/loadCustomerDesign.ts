import { getCalendarFormat } from '../../../design/formats/shortKey/convertCalendarDesign';
import { BackendSyncStatus } from '../../../design/structure/record/BackendSyncStatus';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { isWorkInShop } from '../../../design/structure/record/saveStamps';
import { getLocale } from '../../../localisation/locale';
import { isCalendarTypeId } from '../../../products/productTypePredicates';
import { setProductUid } from '../../../state/appLanding';
import { getRemotePhotosForCurrentDesign } from '../../../state/designPhotos';
import type { AppThunk, RootState } from '../../../state/types';
import {
  getNewestDraftDesignForCustomerDesign,
  hasItsPhotos,
} from '../../../state/uploadSelectors';
import { refreshGooglePhotosInDesign } from '../../photoSources/google/refreshGooglePhotosInDesign';
import { rememberGallery } from '../../upload/awaitedPhotos';
import { fixLostCaptions } from '../layoutThunks';
import { fetchDesignPhotos } from '../requests/fetchDesignPhotos';
import { fetchLastSave } from '../saving/customerDesignRequests';
import { designOfDraft } from '../saving/drafts';
import { isOutdated, type LastSave } from '../saving/lastSave';
import { openStoredDesign, replaceDesign } from '../saving/openStoredDesign';
import { isLatestLoad, setLastLoadUUID } from './latestLoad';
import { beginCalendarIn, completeCalendar } from './loadCalendar';
import type { DesignStructureOptions } from './loadPublicDesign';
import { mergePhotoLists } from './mergePhotoLists';
import { fetchPosterBindings, findCartFrameItem, findFrameId } from './posterBindings';
import { addPictures, readCustomerDesign } from './readCustomerDesign';
import { resetEditorSlices } from './resetEditorSlices';

/** What the shop knows of a design by. */
const UNKNOWN = {
  customerDesignId: null,
  encryptedDesignId: undefined,
  lastSavedToBackendAt: null,
  lastModified: undefined,
};

/** Whether the shop's copy has samples in place of photos that only this phone has. */
const hasOwnPhotos = (design: DesignStructure, state: RootState) =>
  design.backendSyncStatus === BackendSyncStatus.INCOMPLETE && !hasItsPhotos(design, state);

/** Whether no other phone has done newer work. */
const isDraftWanted = (
  draft: DesignStructure,
  last: LastSave,
  isShopThere: boolean,
  state: RootState,
) =>
  hasOwnPhotos(draft, state) ||
  !isOutdated(draft, last, state.draft[draft.draftId ?? ''] ?? undefined, isShopThere);

/** The frame with which the design lies in the basket wins over the one that a caller knows of. */
const withFrameOf = <O extends DesignStructureOptions>(options: O, frameId: number | undefined) => {
  if (!frameId) return options;
  const { posterBindingProductId, ...others } = options;
  return others;
};

/** Writes a calendar's events, for the days as they are written in this country. */
const addEvents =
  <D extends Partial<DesignStructure> & Pick<DesignStructure, 'pages'>>(
    design: D,
    isStored = true,
  ): AppThunk<Promise<D>> =>
  async (dispatch) => {
    const { productTypeId, orientationId, calendarStartDate } = design;
    if (!productTypeId || !isCalendarTypeId(productTypeId)) return design;
    const calendar = { productTypeId, orientationId, calendarStartDate, isStored };
    const pages = await dispatch(completeCalendar(design.pages, calendar));
    return { ...design, pages, daysLocale: getLocale() };
  };

/** Completes a draft with what the shop knows better. */
const refreshDraft =
  (draft: DesignStructure, serverPhotos: SourcePhoto[]): AppThunk<Promise<DesignStructure>> =>
  async (dispatch, getState) => {
    const design = {
      ...draft,
      photos: mergePhotoLists(draft.photos ?? [], serverPhotos),
      bindings: await fetchPosterBindings(draft, true),
      posterBindingProductId: findFrameId(draft)(getState()),
    };
    const { productTypeId, categoryId, encPublicDesignId, pages } = draft;
    if (!productTypeId || !isCalendarTypeId(productTypeId)) return design;
    const format = getCalendarFormat(pages, {
      product_type_id: productTypeId,
      category_id: categoryId,
      public_design_id: encPublicDesignId,
    });
    const formatted = { ...design, format: draft.format ?? format };
    // The editor gives it the days of this country, and with them the places of the events.
    return draft.daysLocale === getLocale() ? dispatch(addEvents(formatted)) : formatted;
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
    const asking =
      draft && isDraftAllowed && fetchLastSave(customerDesignId).catch(() => undefined);
    let serverPhotos: SourcePhoto[] = [];
    if (Number(customerDesignId)) {
      const answer = await dispatch(fetchDesignPhotos(customerDesignId, 0));
      if (answer) serverPhotos = getRemotePhotosForCurrentDesign(getState());
    }

    const known = (await asking) || {};
    const last = { ...known, updatedAt: Math.max(newestTimestamp ?? 0, known.updatedAt ?? 0) };
    // It may have been saved meanwhile, also as a new design.
    draft =
      designOfDraft(getState().draft[draft?.draftId ?? '']) ??
      getNewestDraftDesignForCustomerDesign(customerDesignId, getState());
    async function openDraft(known: DesignStructure) {
      const design = await dispatch(refreshDraft(known, serverPhotos));
      if (!isLatestLoad(load)) return;
      if (design.internalUid) dispatch(setProductUid(design.internalUid));
      const frameId = findCartFrameItem(design.customerDesignId)(getState())?.productId;
      const options = withFrameOf(additionalDesignStructureOptions, frameId);
      dispatch(openStoredDesign(design, options));
      if (applyCaptionLayoutIssueFixes) await dispatch(fixLostCaptions());
      dispatch(refreshGooglePhotosInDesign(getState().designStructure)).catch(() => {});
    }
    const isShopThere = !!known.updatedAt;
    if (draft && isDraftAllowed && isDraftWanted(draft, last, isShopThere, getState())) {
      return openDraft(draft);
    }

    const template = isPersonalized
      ? { photoIndex, orderItemId, filterPhotos, publicDesignId: customerDesignId }
      : undefined;
    const { isMisfiled, ...read } = await dispatch(
      readCustomerDesign(customerDesignId, typeHint, template),
    );
    if (!isLatestLoad(load)) return;
    if (read.internalUid) dispatch(setProductUid(read.internalUid));
    const { calendarStartDate: start } = additionalDesignStructureOptions;
    const begun =
      start && isCalendarTypeId(read.productTypeId) ? await beginCalendarIn(read, start) : read;
    const design = await dispatch(addEvents(begun, !isPersonalized));
    const whole = await dispatch(addPictures(design, serverPhotos));
    if (!isLatestLoad(load)) return;

    // Another tab may have gone on with it.
    const now = designOfDraft(getState().draft[draft?.draftId ?? '']);
    if (now && isDraftAllowed && !isWorkInShop(now)) return openDraft(now);

    const isNew = reorder || isPersonalized;
    const opened: Partial<DesignStructure> = {
      ...whole,
      ...(isNew && { ...UNKNOWN, extraParams: rememberGallery(whole) }),
      quantity,
      // A copy has a draft of its own, or it would take the place of the original's.
      draftId: isNew ? null : (draft?.draftId ?? null),
    };
    const frameId = findCartFrameItem(customerDesignId)(getState())?.productId;
    const options = withFrameOf(additionalDesignStructureOptions, frameId);
    // One that is misfiled is sent again, and thereby put right.
    dispatch(replaceDesign(opened, options, !isNew && !isMisfiled));

    if (applyCaptionLayoutIssueFixes) await dispatch(fixLostCaptions());
    dispatch(refreshGooglePhotosInDesign(getState().designStructure)).catch(() => {});
  };
