import { MINUTE } from '../../helpers/timeUnits';
import { withoutNulls } from '../../helpers/withoutNulls';
import type { AppThunk } from '../../state/types';
import {
  type DesignUpsell,
  getUpsellByEncPublicDesignId,
  upsellRequest,
  upsellResponse,
} from '../../state/upsell';
import { postShopData } from '../api/shopData';

/** Which papers and envelopes a design can have, and what they cost: at most a minute old. */
export const actionUpsellFetch =
  (design: { encPublicDesignId: string }): AppThunk<Promise<Partial<DesignUpsell> | undefined>> =>
  async (dispatch, getState) => {
    const updatedAt = Date.now();
    const known = getUpsellByEncPublicDesignId(getState().upsell, design.encPublicDesignId);
    if (known?.updatedAt && updatedAt - known.updatedAt < MINUTE) return known;
    dispatch(upsellRequest({ ...design, isFetching: true }));
    const answer = await postShopData<Partial<DesignUpsell>>('designUpsellList', design).then(
      withoutNulls,
      () => undefined,
    );
    // After a failure the next one who looks asks again.
    const asked = answer && { updatedAt };
    dispatch(upsellResponse({ ...answer, ...design, ...asked, isFetching: false }));
    return answer;
  };
