import { BackendSyncStatus } from '../../../design/structure/record/BackendSyncStatus';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { isSavedInShop } from '../../../design/structure/record/saveStamps';
import { delay } from '../../../helpers/delay';
import { SECOND } from '../../../helpers/timeUnits';
import * as draftSlice from '../../../state/draft';
import { type DraftRecord, type DraftState, save } from '../../../state/draft';
import { awayDrafts } from '../../../state/persistence/awayDrafts';
import { flushState, isStateKept, takeOverDrafts } from '../../../state/persistence/persistState';
import type { AppDispatch, AppThunk, RootState } from '../../../state/types';
import { toShopTime } from '../../api/shopClock';
import { afterLogin, atLoginEnd, beforeLogout, type LoginEnd } from '../../login/hooks';
import { setLastLoadUUID } from '../loading/latestLoad';
import { resetEditorSlices } from '../loading/resetEditorSlices';
import { designOfDraft, makeDraftId } from './drafts';
import { forgetShopCopy } from './forgetShopCopy';
import { endSaves } from './saveInTurn';
import { sendDrafts } from './sendDrafts';

const PHOTO_PAUSE = 500;
/** A logout may take that long from its first look at the drafts to the news of it. */
const LOGOUT_TIME = 20 * SECOND;

const lacksPhotos = (design: DesignStructure) =>
  design.backendSyncStatus === BackendSyncStatus.INCOMPLETE;

const hasPhotosUnderWay = ({ draft, offline, backgroundUpload }: RootState) =>
  offline.online &&
  backgroundUpload.uncompletedTasks > 0 &&
  Object.values(draft).some((each) => each && lacksPhotos(designOfDraft(each)!));

/** Sends all that the shop lacks of the customer's work, before a logout. */
export const sendWork = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  await takeOverDrafts().catch(() => {});
  await dispatch(sendDrafts(true));
  while (hasPhotosUnderWay(getState())) {
    await delay(PHOTO_PAUSE);
    await dispatch(sendDrafts(true));
  }
};

/** Whether the shop has not got all of it. */
const hasUnsavedWork = (draft: DraftRecord | null): draft is DraftRecord => {
  const design = designOfDraft(draft);
  if (!design?.pages?.length) return false;
  return !isSavedInShop(design) || lacksPhotos(design) || !!draft?.isFromGuest;
};

/** What the shop saves from now on is not from this phone. */
function withEndedSave(draft: DraftRecord): DraftRecord {
  const { unansweredSave } = draft;
  if (!unansweredSave) return draft;
  const to = Math.min(unansweredSave.to, toShopTime(Date.now()));
  return { ...draft, unansweredSave: { ...unansweredSave, to } };
}

/**
 * When a login ends: nothing of the customer's work stays in the state. What the shop lacks of it is
 * put away for their next login, unless the account is gone. Work that a guest has begun stays.
 */
export const putWorkAway =
  ({ isAccountGone, isOtherTab }: LoginEnd = {}): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    endSaves(); // what is sent from now on would go into the next account
    const { user, draft: drafts } = getState();
    const { customerId } = user.user;
    if (!customerId) {
      // The next guest has no way to the designs that the shop keeps for this one.
      for (const draftId of Object.keys(drafts)) dispatch(forgetShopCopy(draftId));
      return;
    }

    // What is older, the other tab has sent or put away itself.
    const since = isOtherTab ? Date.now() - LOGOUT_TIME : 0;
    const lacking: DraftState = Object.fromEntries(
      Object.entries(drafts).flatMap(([draftId, draft]) =>
        hasUnsavedWork(draft) && draft.ts > since ? [[draftId, withEndedSave(draft)]] : [],
      ),
    );
    const write = () =>
      isAccountGone ? awayDrafts.remove(customerId) : awayDrafts.put(customerId, lacking);
    const written = write().catch(async () => {
      // A full store has room for them once they are gone from where they were.
      await flushState().catch(() => {});
      await write();
    });
    setLastLoadUUID(); // or a design that is still on its way would open for the next one
    dispatch(resetEditorSlices());
    dispatch(draftSlice.clear());
    await written;
  };

/** Gives a customer back what was put away at the last logout here. */
const bringWorkBack =
  (customerId: number, isNewLogin: boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!isStateKept()) return;
    const drafts = await awayDrafts.read(customerId);
    if (getState().user.user.customerId !== customerId) return;
    for (const [draftId, draft] of Object.entries(drafts)) {
      const { draft: here } = getState();
      const same = here[draftId];
      if (!draft) continue;
      if (same && isNewLogin) {
        // A guest's design, which has the same id by chance.
        const designStructure = { ...draft.designStructure, draftId: makeDraftId(here) };
        dispatch(save({ draft: { ...draft, designStructure } }));
      } else if (!same || same.ts < draft.ts) dispatch(save({ draft }));
    }
    // Until they are stored, they are still needed where they were put.
    await flushState();
    await awayDrafts.remove(customerId, Object.keys(drafts));
  };

/** For each start and login: the customer goes on with all that the shop lacks of their work. */
export const takeWorkUp =
  ({ isNewLogin = false, isOtherTab = false } = {}): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { user, draft: drafts } = getState();
    const { customerId } = user.user;
    if (isNewLogin) {
      for (const draft of Object.values(drafts)) {
        if (draft && customerId) dispatch(save({ draft: { ...draft, isFromGuest: true } }));
      }
    }
    // Else two tabs would each send it as a new one.
    if (isOtherTab) return;
    if (customerId) await dispatch(bringWorkBack(customerId, isNewLogin));
    dispatch(sendDrafts(true));
  };

/** Tells login and logout what to do with the customer's work. */
export function keepWorkOverLogins(dispatch: AppDispatch) {
  beforeLogout.push(sendWork);
  atLoginEnd.push(putWorkAway);
  afterLogin.push(({ isOtherTab }) =>
    dispatch(takeWorkUp({ isNewLogin: true, isOtherTab })).catch(() => {}),
  );
}
