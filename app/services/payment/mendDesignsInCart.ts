import { shouldSplitPages } from '../../design/formats/shortKey/spreadHalves';
import { mendDesign } from '../../design/mendDesign';
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { defaultState } from '../../design/structure/record/defaultState';
import { awaitsPhotos } from '../../design/structure/record/images';
import { isWorkInShop, nextStamp } from '../../design/structure/record/saveStamps';
import { isSpreadDesignTypeId } from '../../products/productTypePredicates';
import { type CartItem, flattenCartItems } from '../../state/cart';
import { toSourcePhoto } from '../../state/designPhotos';
import { draftOfCustomerDesign } from '../../state/draftsByCustomerDesign';
import type { AppThunk, RootState } from '../../state/types';
import type { TextKey } from '../../translations/en-XX';
import { isShopAway } from '../api/isShopAway';
import { cartGet } from '../cart/cartGet';
import { addPictures, readCustomerDesign } from '../design/loading/readCustomerDesign';
import { makeDraftId } from '../design/saving/drafts';
import { findDesign } from '../design/saving/saveDraftToBackend';
import { saveUnsyncedBasketDesigns } from '../design/saving/saveUnsyncedBasketDesignsStep';
import { getAllDesignPhotos } from '../upload/designPhotosGet';
import { askOrderer, SAME_SAVE } from './confirmDesigns';
import { saveAgain } from './verifyUploadedPhotos';

interface Looks {
  /** The shop's versions that need no second look. */
  sound: Set<string>;
  latest: Promise<unknown>;
}

const looksOf = new WeakMap<() => RootState, Looks>();

function findLooks(getState: () => RootState) {
  const looks = looksOf.get(getState) ?? { sound: new Set(), latest: Promise.resolve() };
  looksOf.set(getState, looks);
  return looks;
}

/**
 * Up to version 5.4 everything with three or four pages was sent as a folded card: the shop's copy of
 * labels is wrong then, and their draft right.
 */
const mayBeMisfiled = ({ pages, foldingType, productTypeId }: DesignStructure) =>
  [3, 4].includes(pages.length) &&
  !!foldingType &&
  !shouldSplitPages(foldingType, productTypeId) &&
  !isSpreadDesignTypeId(productTypeId);

/** What became of an item's design. */
interface Finding {
  /** The shop gets the right one now. */
  isMended?: boolean;
  /** Another device has yet to send some of its photos. */
  awaitsPhotos?: boolean;
}
const SOUND: Finding = {};

/** The design on this phone, unless the shop has a newer one. What was changed here will be sent. */
const findOwn =
  ({ customerDesignId, designUpdatedAt = 0 }: CartItem): AppThunk<DesignStructure | undefined> =>
  (_dispatch, getState) => {
    const draft = draftOfCustomerDesign(getState().draft, customerDesignId)?.designStructure;
    const design = draft && findDesign(getState(), draft.draftId ?? 'default');
    const isOlder = Number(design?.lastSavedToBackendAt ?? 0) + SAME_SAVE < designUpdatedAt;
    return design && isOlder && isWorkInShop(design) ? undefined : design;
  };

/**
 * Reads what the shop would print. It gets what this phone has instead, or a mended draft of what it has
 * itself.
 */
const mendStored =
  (
    customerDesignId: number,
    productTypeId: number,
    own?: DesignStructure,
  ): AppThunk<Promise<Finding>> =>
  async (dispatch, getState) => {
    const { isMisfiled, ...stored } = await dispatch(
      readCustomerDesign(customerDesignId, productTypeId),
    );
    // What has arrived meanwhile, the shop has put in its place.
    const finding = { awaitsPhotos: awaitsPhotos(own ?? stored) && awaitsPhotos(stored) };
    if (!isMisfiled && (own || mendDesign(stored) === stored)) return finding;
    const mended = { ...finding, isMended: true };
    if (own) {
      dispatch(saveAgain(own));
      return mended;
    }
    const photos = (await getAllDesignPhotos(customerDesignId)).map(toSourcePhoto);
    const design = { ...defaultState, ...(await dispatch(addPictures(stored, photos))) };
    const { draft: drafts } = getState();
    const older = draftOfCustomerDesign(drafts, customerDesignId)?.designStructure.draftId;
    const draftId = older ?? makeDraftId(drafts);
    const lastSavedToBackendAtLocal = nextStamp(design);
    dispatch(saveAgain({ ...mendDesign(design), draftId, lastSavedToBackendAtLocal }));
    return mended;
  };

/** Lets the shop get an item's design as it should be. */
const mendItem =
  (item: CartItem): AppThunk<Promise<Finding>> =>
  async (dispatch, getState) => {
    const { customerDesignId, productTypeId, designUpdatedAt } = item;
    if (!customerDesignId) return SOUND;
    const own = dispatch(findOwn(item));
    const mended = own && mendDesign(own);
    if (mended && mended !== own) {
      dispatch(saveAgain(mended));
      return { isMended: true, awaitsPhotos: awaitsPhotos(own) };
    }
    if (own && !mayBeMisfiled(own) && !awaitsPhotos(own)) return SOUND;

    const { sound } = findLooks(getState);
    const version = `${customerDesignId} ${designUpdatedAt}`;
    if (sound.has(version)) return SOUND;
    try {
      const finding = await dispatch(mendStored(customerDesignId, productTypeId, own));
      if (finding.isMended || finding.awaitsPhotos) return finding;
      sound.add(version);
    } catch (failure) {
      // The shop prints more than this app can read.
      if (isShopAway(failure)) throw failure;
    }
    return SOUND;
  };

/** As an item's row in the basket says it. */
const describe = ({ description, price }: CartItem) => `${description} ${price?.price}`;

const mendAll =
  (goOn: TextKey): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const seen = flattenCartItems(getState().cart);
    const findings = await Promise.all(seen.map((item) => dispatch(mendItem(item))));
    const waiting = seen.filter((_item, index) => findings[index]!.awaitsPhotos);
    if (!(await dispatch(askOrderer(waiting, 'photos_elsewhere', goOn)))) return false;
    if (!findings.some(({ isMended }) => isMended)) return true;
    await dispatch(saveUnsyncedBasketDesigns());
    await dispatch(cartGet());
    const items = flattenCartItems(getState().cart);
    const changed = seen.filter((before, index) => {
      const now = items.find(({ orderItemId }) => orderItemId === before.orderItemId);
      return findings[index]!.isMended && now && describe(now) !== describe(before);
    });
    return dispatch(askOrderer(changed, 'size_corrected', goOn));
  };

/**
 * Puts the basket's designs right that the app once saved in a way that nobody wanted, before they are
 * paid for. Where the basket then shows another size or price, the orderer is asked whether to `goOn`.
 * Whoever calls meanwhile waits for the answer, too.
 */
export const mendDesignsInCart =
  (goOn: TextKey): AppThunk<Promise<boolean>> =>
  (dispatch, getState) => {
    const looks = findLooks(getState);
    const work = looks.latest.then(() => dispatch(mendAll(goOn)));
    looks.latest = work.catch(() => {});
    return work;
  };
