import { shouldSplitPages } from '../../design/formats/shortKey/spreadHalves';
import { mendDesign } from '../../design/mendDesign';
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { defaultState } from '../../design/structure/record/defaultState';
import { isSavedInShop, nextStamp } from '../../design/structure/record/saveStamps';
import { isSpreadDesignTypeId } from '../../products/productTypePredicates';
import { type CartItem, flattenCartItems } from '../../state/cart';
import { toSourcePhoto } from '../../state/designPhotos';
import { draftOfCustomerDesign } from '../../state/draftsByCustomerDesign';
import type { AppThunk, RootState } from '../../state/types';
import type { TextKey } from '../../translations/en-XX';
import { isShopAway } from '../api/isShopAway';
import { cartGet } from '../cart/cartGet';
import { addPictures, readCustomerDesign } from '../design/loading/readCustomerDesign';
import { designOfDraft, makeDraftId } from '../design/saving/drafts';
import { saveUnsyncedBasketDesigns } from '../design/saving/saveUnsyncedBasketDesignsStep';
import { designPhotosGet } from '../upload/designPhotosGet';
import { askOrderer, SAME_SAVE } from './confirmDesigns';
import { saveAgain } from './verifyUploadedPhotos';

/** The shop's versions that need no second look. */
const soundVersions = new WeakMap<() => RootState, Set<string>>();

/**
 * Up to version 5.4 everything with three or four pages was sent as a folded card: the shop's copy of
 * labels is wrong then, and their draft right.
 */
const mayBeMisfiled = ({ pages, foldingType, productTypeId }: DesignStructure) =>
  [3, 4].includes(pages.length) &&
  !shouldSplitPages(foldingType, productTypeId) &&
  !isSpreadDesignTypeId(productTypeId);

/** An item's design as the shop is to get it; nothing where it has a sound one. */
const mendItem =
  ({
    customerDesignId,
    productTypeId,
    designUpdatedAt = 0,
  }: CartItem): AppThunk<Promise<DesignStructure | undefined>> =>
  async (dispatch, getState) => {
    if (!customerDesignId) return undefined;
    const draft = designOfDraft(draftOfCustomerDesign(getState().draft, customerDesignId));
    const isOlder = Number(draft?.lastSavedToBackendAt ?? 0) + SAME_SAVE < designUpdatedAt;
    // What was changed here is what will be sent.
    const own = draft && isOlder && isSavedInShop(draft) ? undefined : draft;
    if (own?.pages?.length) {
      const mended = mendDesign(own);
      if (mended !== own) return mended;
      if (!mayBeMisfiled(own)) return undefined;
    }

    const sound = soundVersions.get(getState) ?? new Set();
    soundVersions.set(getState, sound);
    const version = `${customerDesignId} ${designUpdatedAt}`;
    if (sound.has(version)) return undefined;
    try {
      const { isMisfiled, ...stored } = await dispatch(
        readCustomerDesign(customerDesignId, productTypeId),
      );
      if (isMisfiled && own) return own;
      if (own || (!isMisfiled && mendDesign(stored) === stored)) {
        sound.add(version);
        return undefined;
      }
      const gallery = await designPhotosGet(customerDesignId)(200, 0);
      const photos = gallery?.items.map(toSourcePhoto) ?? [];
      const design = { ...defaultState, ...(await dispatch(addPictures(stored, photos))) };
      return {
        ...mendDesign(design),
        draftId: draft?.draftId ?? makeDraftId(getState().draft),
        lastSavedToBackendAtLocal: nextStamp(design),
      };
    } catch (failure) {
      if (isShopAway(failure)) throw failure;
      // The shop prints more than this app can read.
      return undefined;
    }
  };

/** As an item's row in the basket says it. */
const describe = ({ description, price }: CartItem) => `${description} ${price?.price}`;

/**
 * Puts the basket's designs right that the app once saved in a way that nobody wanted, before they are
 * paid for. Where the basket then shows another size or price, the orderer is asked whether to `goOn`.
 */
export const mendDesignsInCart =
  (goOn: TextKey): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const seen = flattenCartItems(getState().cart);
    const mended = await Promise.all(seen.map((item) => dispatch(mendItem(item))));
    if (!mended.some(Boolean)) return true;
    for (const design of mended) if (design) dispatch(saveAgain(design));
    await dispatch(saveUnsyncedBasketDesigns());
    await dispatch(cartGet());
    const items = flattenCartItems(getState().cart);
    const changed = seen.filter((before, index) => {
      const now = items.find(({ orderItemId }) => orderItemId === before.orderItemId);
      return mended[index] && now && describe(now) !== describe(before);
    });
    return dispatch(askOrderer(changed, 'size_corrected', goOn));
  };
