import { shouldSplitPages } from '../../design/formats/shortKey/spreadHalves';
import { BackendSyncStatus } from '../../design/structure/record/BackendSyncStatus';
import { cacheRemoveByPrefix } from '../../helpers/expiringCache';
import { uuid } from '../../helpers/uuid';
import { isPhotobookTypeId, isSpreadDesignTypeId } from '../../products/productTypePredicates';
import {
  getVersionChunk,
  isDifferentVersion,
  isGreaterVersion,
  isVersionBetween,
} from '../versions';
import type { StoredState } from './restoreState';

/** What earlier versions stored has no type that could still be checked. */
// biome-ignore lint/suspicious/noExplicitAny: see above
type Old = any;
type Migration = (state: StoredState) => StoredState;

const DESIGN_CACHES = ['getFilters', 'getDesigns', 'getDesignsLimited', 'getPublicDesign'];

/** Not awaited: the start doesn't depend on it, and an entry that stays behind expires. */
function clearCaches(...prefixes: string[]) {
  cacheRemoveByPrefix(...prefixes).catch(() => {});
}

function fixPhotobook(design: Old) {
  const typeId = design?.format?.formatObject?.product_type_id ?? design?.productTypeId;
  if (!isPhotobookTypeId(typeId)) return design;
  return {
    ...design,
    ...(Array.isArray(design.pages) && {
      pages: design.pages.map((page: Old) => ({ ...page, uuid: uuid() })),
    }),
    isTitleShownOnSpine: design.isTitleShownOnSpine ?? true,
    isDateRangeShownOnSpine: design.isDateRangeShownOnSpine ?? true,
  };
}

/**
 * Up to version 5.4, several labels were sent as a folded card, which lacks some of them. The drafts are
 * whole, so they are saved again.
 */
const saveLabelsAgain = (drafts: Old) =>
  Object.fromEntries(
    Object.entries(drafts ?? {}).map(([key, draft]: [string, Old]) => {
      const { customerDesignId, pages, foldingType, productTypeId } = draft?.designStructure ?? {};
      const isMisfiled =
        customerDesignId &&
        pages?.length > 2 &&
        foldingType &&
        !shouldSplitPages(foldingType, productTypeId) &&
        !isSpreadDesignTypeId(productTypeId);
      if (!isMisfiled) return [key, draft];
      const backendSyncStatus = BackendSyncStatus.INCOMPLETE;
      return [key, { ...draft, designStructure: { ...draft.designStructure, backendSyncStatus } }];
    }),
  );

const omit = (record: Old, ...fields: string[]) =>
  Object.fromEntries(Object.entries(record ?? {}).filter(([field]) => !fields.includes(field)));

/** Version -> what its first start makes of the state that an earlier version stored. */
export const stateMigrations: Record<string, Migration> = {
  '3.7.0': (state) => {
    const addresses = state.shipmentAddresses as Old;
    if (!Array.isArray(addresses?.list)) return state;
    const list = addresses.list.map((address: Old) => ({
      ...address,
      phoneNumber: address?.phoneNumber || null,
      phonePrefix: address?.phonePrefix || null,
    }));
    return { ...state, shipmentAddresses: { ...addresses, list } };
  },
  '4.2.0': (state) => {
    clearCaches('getShipmentPriceList', 'getPriceList', ...DESIGN_CACHES);
    const drafts = Object.entries((state.draft ?? {}) as Old)
      .filter(([, draft]) => draft && Object.keys(draft).length > 0)
      .map(([key, draft]: [string, Old]) => {
        const designStructure = fixPhotobook(draft.designStructure);
        return [
          key,
          designStructure === draft.designStructure ? draft : { ...draft, designStructure },
        ];
      });
    return { ...state, draft: Object.fromEntries(drafts) };
  },
  '4.3.0': (state) => {
    clearCaches(...DESIGN_CACHES);
    return state;
  },
  // Nothing reads the omitted slices and fields any more.
  '5.5.0': ({ notifications, photoSource, contentfulHome, contentfulFlipbookGuide, ...kept }) => ({
    ...kept,
    draft: saveLabelsAgain(kept.draft),
    global: omit(
      kept.global,
      'isCaptionsHintDismissed',
      'isManageYourPhotosHintDismissed',
      'isEditLayoutHintDismissed',
      'isMyPhotosHintDismissed',
      'galleryHintDismissed',
      'pushNotificationsUserId',
      'pushNotificationsPermissionsShown',
      'pushNotificationsPermissionsAfterRestart',
      'afterLogin',
      'activePhotoAlbumsSourceTab',
    ),
  }),
};

/** What was on the screen makes no sense to another version. */
export function resetUIState({
  designStructure,
  cart,
  storagePhotoSelection,
  pageEditor,
  bookPhotoSelection,
  location,
  price,
  library,
  navigation,
  ...kept
}: StoredState): StoredState {
  return kept;
}

/** Applies the migrations of every version after `from`, up to `to`, the earliest first. */
export const migrate = (
  state: StoredState,
  migrations: Record<string, Migration>,
  from: string,
  to: string,
) =>
  Object.entries(migrations)
    .filter(([version]) => isVersionBetween(version, from, to))
    .sort(([a], [b]) => (isGreaterVersion(a, b) ? 1 : -1))
    .reduce((migrated, [, migration]) => migration(migrated), state);

/** Brings the stored state into the form of the running version, before any slice sees it. */
export function migrateOnRestore(stored: StoredState, running: string): StoredState {
  const writtenBy = (stored.global as Old)?.appVersion;
  const from = /^\d+\.\d+\.\d+/.test(getVersionChunk(String(writtenBy))) ? writtenBy : running;
  const state = isDifferentVersion(from, running)
    ? migrate(resetUIState(stored), stateMigrations, from, running)
    : stored;
  if (!state.global) return state;
  return {
    ...state,
    global: { ...(state.global as Old), isStoreLoaded: false, isProductCreate: true },
  };
}
