import { md5 } from 'js-md5';
import type { ExportedPages } from '../../../design/formats/shortKey/exportPages';
import type { ShortKeyPage } from '../../../design/formats/shortKey/ShortKeyPage';
import type { SpreadDocument } from '../../../design/formats/spread/SpreadDocument';
import { BackendSyncStatus } from '../../../design/structure/record/BackendSyncStatus';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { RESET_CUSTOMER_DESIGN_ID_CODES } from '../../../products/EditCustomerDesignMode';
import { isMugTypeId } from '../../../products/productTypePredicates';
import { getState } from '../../../runtime';
import { uploadDesignPhotos } from '../../upload/uploadDesignPhotos';
import {
  clientFields,
  customerDesignAddRequest,
  customerDesignAddV3Request,
  customerDesignUpdateRequest,
  customerDesignUpdateV3Request,
  type StoredDesign,
} from './customerDesignRequests';

export interface SavedDesign extends StoredDesign {
  backendSyncStatus: BackendSyncStatus;
}

/** Keeps the shop's answer. It runs before anything else can fail. */
export type OnSaved = (saved: SavedDesign) => void;

type CustomerDesignId = number | null | undefined;

/** Nothing when the shop has no such design to update, or an ordered one: it becomes a new one. */
async function update(request: () => Promise<StoredDesign>) {
  try {
    // An answer that says nothing is no reason to add the design once more.
    return (await request()) ?? ({} as StoredDesign);
  } catch (failure) {
    const { code } = (failure ?? {}) as { code?: string };
    if (code && RESET_CUSTOMER_DESIGN_ID_CODES.includes(code)) return undefined;
    throw failure;
  }
}

/** Nobody waits for the uploads, and the design is safe without them. */
const startUploads = (photos: SourcePhoto[], customerDesignId: number) =>
  uploadDesignPhotos(photos, customerDesignId, getState()).catch(() => {});

const numberOf = (id: number | string | null | undefined) => (id == null ? undefined : Number(id));

type DesignFields = Pick<
  DesignStructure,
  | 'encPublicDesignId'
  | 'categoryId'
  | 'title'
  | 'spotFinishId'
  | 'trimId'
  | 'calendarStartDate'
  | 'extraParams'
  | 'posterBindingProductId'
>;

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
export async function saveDesignV2(design: DesignBodyV2, onSaved?: OnSaved): Promise<SavedDesign> {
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
    extraParams: design.extraParams,
    posterBindingProductId: design.posterBindingProductId,
  };
  const updated =
    customerDesignId &&
    (await update(() =>
      customerDesignUpdateRequest({
        ...body,
        categoryId: numberOf(design.categoryId),
        customerDesignId,
      }),
    ));
  const stored = updated || (await customerDesignAddRequest(body));
  const saved = {
    customerDesignId: updated ? (customerDesignId as number) : stored.customerDesignId,
    updatedAt: stored.updatedAt,
    backendSyncStatus,
  };
  onSaved?.(saved);
  if (!updated) startUploads(photos, saved.customerDesignId);
  return saved;
}

/** The structure is the text that was hashed, since the shop hashes what it gets. */
const bodyWith = (structure: string, fields: object) =>
  `{"structure":${structure},${JSON.stringify(fields).slice(1)}`;

/** Saves a design that the shop keeps as spreads. Rejects when it is not saved. */
export async function saveDesignV3(
  customerDesignId: CustomerDesignId,
  categoryId: number | undefined,
  structure: SpreadDocument,
  backendSyncStatus: BackendSyncStatus,
  encPublicDesignId: string | undefined,
  photos: SourcePhoto[],
  productId: number | string | undefined,
  onSaved?: OnSaved,
  encryptedDesignId?: string,
): Promise<SavedDesign> {
  const isDesignCompleted = backendSyncStatus === BackendSyncStatus.COMPLETE;
  if (customerDesignId && !isDesignCompleted && isMugTypeId(structure.productTypeId)) {
    throw 'Design not completed';
  }
  const text = JSON.stringify(structure);
  const common = {
    productId,
    ...clientFields(),
    isDesignCompleted,
    contentHash: md5(text),
    categoryId: numberOf(categoryId),
  };
  const updated =
    customerDesignId &&
    (await update(() =>
      customerDesignUpdateV3Request(bodyWith(text, { customerDesignId, ...common })),
    ));
  const stored =
    updated || (await customerDesignAddV3Request(bodyWith(text, { encPublicDesignId, ...common })));
  const saved = {
    customerDesignId: updated ? (customerDesignId as number) : stored.customerDesignId,
    encryptedDesignId: updated ? encryptedDesignId : stored.encryptedDesignId,
    updatedAt: stored.updatedAt,
    backendSyncStatus,
  };
  onSaved?.(saved);
  startUploads(photos, saved.customerDesignId);
  return saved;
}
