/*
 * Turns a design into a request to the shop and the answer into a SavedDesign, in one variant for
 * single pages and one for spreads. In both, a truthy customerDesignId selects an update and
 * anything else an add. The order after the answer is fixed: onSaved hears the result first, then
 * photo uploads may start, then the promise resolves. The uploads are not awaited, so a resolved
 * save says nothing about them.
 */
import { md5 } from 'js-md5';
import type { ExportedPages } from '../../../design/formats/shortKey/exportPages';
import type { ShortKeyPage } from '../../../design/formats/shortKey/ShortKeyPage';
import type { SpreadDocument } from '../../../design/formats/spread/SpreadDocument';
import { BackendSyncStatus } from '../../../design/structure/record/BackendSyncStatus';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { isMugTypeId } from '../../../products/productTypePredicates';
import type { AppThunk } from '../../../state/types';
import { uploadDesignPhotos } from '../../upload/uploadDesignPhotos';
import {
  clientFields,
  customerDesignAddRequest,
  customerDesignAddV3Request,
  customerDesignUpdateRequest,
  customerDesignUpdateV3Request,
  type StoredDesign,
} from './customerDesignRequests';
import { type SaveBasis, withSaveNote } from './lastSave';

export interface SavedDesign extends StoredDesign {
  backendSyncStatus: BackendSyncStatus;
}

export interface SaveOptions {
  /** Keeps the shop's answer. It runs before anything else can fail. */
  onSaved?: (saved: SavedDesign) => void;
  /**
   * Reaches the save request alone: uploads that have started are not ended by it.
   */
  signal?: AbortSignal;
  /** The saves on which it is based. */
  basis?: SaveBasis;
}

type CustomerDesignId = number | null | undefined;

/** Nobody waits for the uploads, and the design is safe without them. */
const startUploads =
  (photos: SourcePhoto[], customerDesignId: number): AppThunk =>
  (_dispatch, getState) => {
    // The catch keeps a failed upload from surfacing as an unhandled rejection, as the promise is
    // dropped here.
    uploadDesignPhotos(photos, customerDesignId, getState()).catch(() => {});
  };

/**
 * Number(null) would be 0, a real-looking id. Undefined instead makes JSON.stringify leave the key
 * out, while '12' becomes 12.
 */
const numberOf = (id: number | string | null | undefined) => (id == null ? undefined : Number(id));

type DesignFields = Pick<
  DesignStructure,
  | 'draftId'
  | 'encPublicDesignId'
  | 'categoryId'
  | 'title'
  | 'spotFinishId'
  | 'trimId'
  | 'calendarStartDate'
  | 'extraParams'
  | 'posterBindingProductId'
>;

/**
 * Not all of this is sent as it stands: photos serve the uploads, and backendSyncStatus is reduced
 * to the isDesignCompleted flag.
 */
export interface DesignBodyV2 extends DesignFields {
  customerDesignId: CustomerDesignId;
  productTypeId: number | null;
  structure: ExportedPages | ShortKeyPage[];
  backendSyncStatus: BackendSyncStatus;
  photos: SourcePhoto[];
  crossSellAction?: unknown;
  crossSellContext?: unknown;
}

/** Saves a design that the shop keeps as single pages. Rejects when it is not saved. */
export const saveDesignV2 =
  (
    design: DesignBodyV2,
    { onSaved, signal, basis }: SaveOptions = {},
  ): AppThunk<Promise<SavedDesign>> =>
  async (dispatch) => {
    const { customerDesignId, backendSyncStatus, photos } = design;
    const body = {
      encPublicDesignId: design.encPublicDesignId,
      productTypeId: design.productTypeId,
      structure: design.structure,
      categoryId: design.categoryId,
      ...clientFields(),
      isDesignCompleted: backendSyncStatus === BackendSyncStatus.COMPLETE,
      title: design.title,
      spotFinishId: design.spotFinishId,
      trimId: design.trimId,
      calendarStartDate: design.calendarStartDate,
      crossSellAction: design.crossSellAction,
      crossSellContext: design.crossSellContext,
      extraParams: withSaveNote(design, basis),
      posterBindingProductId: design.posterBindingProductId,
    };
    // Just the update converts categoryId to a number; an add sends it as the design holds it.
    const updateBody = { ...body, categoryId: numberOf(design.categoryId), customerDesignId };
    const stored = customerDesignId
      ? await customerDesignUpdateRequest(updateBody, signal)
      : await customerDesignAddRequest(body, signal);
    // An update keeps the id it was sent with and takes just the time from the answer; an add
    // depends on the answer for its id.
    const saved = {
      customerDesignId: customerDesignId || stored.customerDesignId,
      updatedAt: stored?.updatedAt,
      backendSyncStatus,
    };
    onSaved?.(saved);
    // Later saves of single pages start no uploads here, unlike those of spreads.
    if (!customerDesignId) dispatch(startUploads(photos, saved.customerDesignId));
    return saved;
  };

/** The structure is the text that was hashed, since the shop hashes what it gets. */
const bodyWith = (structure: string, fields: object) =>
  `{"structure":${structure},${JSON.stringify(fields).slice(1)}`;

/**
 * encPublicDesignId is sent with an add only. encryptedDesignId is never put in the body; it is
 * carried over into the result of an update.
 */
export interface DesignBodyV3 {
  customerDesignId: CustomerDesignId;
  categoryId: number | undefined;
  structure: SpreadDocument;
  backendSyncStatus: BackendSyncStatus;
  encPublicDesignId: string | undefined;
  photos: SourcePhoto[];
  productId: number | string | undefined;
  encryptedDesignId?: string;
  draftId?: string | null;
  extraParams?: DesignStructure['extraParams'];
}

/** Saves a design that the shop keeps as spreads. Rejects when it is not saved. */
export const saveDesignV3 =
  (
    design: DesignBodyV3,
    { onSaved, signal, basis }: SaveOptions = {},
  ): AppThunk<Promise<SavedDesign>> =>
  async (dispatch) => {
    const { customerDesignId, structure, backendSyncStatus, encPublicDesignId } = design;
    const isDesignCompleted = backendSyncStatus === BackendSyncStatus.COMPLETE;
    // Thrown before any request, so onSaved is not called. A mug without an id yet passes even
    // when incomplete.
    if (customerDesignId && !isDesignCompleted && isMugTypeId(structure.productTypeId)) {
      throw new Error('Design not completed');
    }
    // Serialised once, because contentHash and the body must come from the same text. Stringifying
    // again after a change to the structure would make them differ.
    const text = JSON.stringify(structure);
    const common = {
      productId: design.productId,
      ...clientFields(),
      extraParams: withSaveNote(design, basis),
      isDesignCompleted,
      contentHash: md5(text),
      categoryId: numberOf(design.categoryId),
    };
    // The fields' JSON loses its opening brace to continue the object: {"a":1} gives
    // {"structure":…,"a":1}. That needs at least one field, or a comma would be left dangling;
    // isDesignCompleted and contentHash see to it.
    const body = (fields: object) => bodyWith(text, { ...fields, ...common });
    const stored = customerDesignId
      ? await customerDesignUpdateV3Request(body({ customerDesignId }), signal)
      : await customerDesignAddV3Request(body({ encPublicDesignId }), signal);
    // A new design with 3 photos that was sent as COMPLETE is recorded as INCOMPLETE, though the
    // shop was told isDesignCompleted. With no photos, or on an update, the status stays as given.
    const saved = {
      customerDesignId: customerDesignId || stored.customerDesignId,
      encryptedDesignId: customerDesignId ? design.encryptedDesignId : stored.encryptedDesignId,
      updatedAt: stored?.updatedAt,
      // The app may be closed before a new design's photos are in its gallery: its next save puts them there again.
      backendSyncStatus:
        !customerDesignId && design.photos.length > 0
          ? BackendSyncStatus.INCOMPLETE
          : backendSyncStatus,
    };
    // If this throws, the save rejects and no uploads start, although the shop already has the
    // design.
    onSaved?.(saved);
    dispatch(startUploads(design.photos, saved.customerDesignId));
    return saved;
  };
