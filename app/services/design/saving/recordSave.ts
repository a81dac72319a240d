import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { lastChangeOf, nextStamp } from '../../../design/structure/record/saveStamps';
import { findCartItemByCustomerDesignId } from '../../../state/cart';
import { setSagaData } from '../../../state/designStructure';
import { save } from '../../../state/draft';
import type { AppThunk } from '../../../state/types';
import { AnalyticsEvent } from '../../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../analytics/trackAnalyticsEvent';
import { cartGet } from '../../cart/cartGet';
import { designOfDraft } from './drafts';
import type { SavedDesign } from './saveDesign';

type SentDesign = Pick<DesignStructure, 'draftId' | 'lastModified'>;

/** What a save changes of the design. One that was changed since it was sent is not saved yet. */
function fieldsOf(saved: SavedDesign, sent: SentDesign, design: DesignStructure) {
  const { lastModified = 0 } = sent;
  const isWhole = design.lastModified === sent.lastModified;
  // All that the customer did has arrived, though the app may have changed it since.
  const hasWork = isWhole || Number(lastChangeOf(design)) <= lastModified;
  return {
    customerDesignId: saved.customerDesignId,
    backendSyncStatus: saved.backendSyncStatus,
    lastSavedToBackendAt: saved.updatedAt,
    ...(saved.encryptedDesignId && { encryptedDesignId: saved.encryptedDesignId }),
    ...(hasWork && { lastSavedToBackendAtLocal: isWhole ? nextStamp(design) : lastModified }),
  };
}

/** Notes the shop's answer on the design, wherever it is by now, and leaves all else of it alone. */
export const recordSave =
  (sent: SentDesign, saved: SavedDesign): AppThunk =>
  (dispatch, getState) => {
    const { designStructure: current, draft: drafts, cart } = getState();
    // It may cost something else now.
    if (findCartItemByCustomerDesignId(cart, saved.customerDesignId)) dispatch(cartGet());
    const draftId = sent.draftId ?? '';
    if (current.draftId === sent.draftId) {
      dispatch(setSagaData(fieldsOf(saved, sent, current)));
    } else {
      trackAnalyticsEvent(AnalyticsEvent.PREVENT_TO_UPDATE_CURRENT_DESIGN_STRUCTURE, {
        designStructureDraftId: sent.draftId,
        latestDesignStructureDraftId: current.draftId,
      });
    }
    const design = designOfDraft(drafts[draftId]);
    if (!design || current.draftId === sent.draftId) return;
    const designStructure = { ...design, ...fieldsOf(saved, sent, design) };
    dispatch(save({ draft: { designStructure } }));
  };
