/*
 * Moves a draft from the store into the editor's state and then navigates to the screen for its
 * product. State left by the design before is reset first, and repairs to the layouts are awaited,
 * so the screen starts with the finished design. Calendar offers and Google photos follow after
 * navigation and hold nothing up.
 */
import { getDesignProductTypeId } from '../../design/structure/record/getDesignProductTypeId';
import { NavigationService } from '../../navigation/NavigationService';
import { isBirthPosterCategoryId } from '../../products/categoryIds';
import { ProductType } from '../../products/ProductType';
import { isPhotobookTypeId, productTypeFromTypeId } from '../../products/productTypePredicates';
import { setProductUid } from '../../state/appLanding';
import { resetEditorState } from '../../state/editor';
import { setProductCreateMode } from '../../state/global';
import { resetLastUsedPhotoSelection } from '../../state/storagePhotoSelection';
import type { AppThunk } from '../../state/types';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { fixLostCaptions } from '../design/layoutThunks';
import { loadCalendarOffers } from '../design/loading/loadCalendarOffers';
import { editorOf } from '../design/opening/editorOf';
import { designOfDraft, getDraft, loadDraftToState } from '../design/saving/drafts';
import { refreshGooglePhotosInDesign } from '../photoSources/google/refreshGooglePhotosInDesign';

/**
 * Opens a design of this phone in the editor for its product. With `fixesLayouts`, pages whose layout
 * has no room for their caption get another one first.
 */
export const openDraftInEditor =
  (draftId: string, fixesLayouts = false): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const draft = designOfDraft(getDraft(draftId, getState()));
    // For an unknown draft nothing is reset and nobody is taken anywhere; the promise just
    // resolves.
    if (!draft) return;
    const { customerDesignId, categoryId, internalUid } = draft;
    const productTypeId = getDesignProductTypeId(draft);
    dispatch(resetEditorState());
    dispatch(loadDraftToState(draftId));
    // Works on the loaded design, so it must come after the load, and is awaited so that the pages
    // don't change under the opened editor.
    if (fixesLayouts) await dispatch(fixLostCaptions());
    dispatch(setProductCreateMode());
    dispatch(resetLastUsedPhotoSelection());
    // A draft without one leaves the uid in the state as it is.
    if (internalUid) dispatch(setProductUid(internalUid));
    trackAnalyticsEvent(AnalyticsEvent.CLICKED_DRAFT, { productTypeId, draftId, customerDesignId });
    // The category goes before the product type: a draft of type 4 in category 1423 opens as a
    // birth poster.
    const editedDesignType = isBirthPosterCategoryId(categoryId)
      ? ProductType.BirthPoster
      : productTypeFromTypeId(productTypeId);
    const isPhotobook = isPhotobookTypeId(productTypeId);
    NavigationService.navigate(isPhotobook ? 'ViewPhotobook' : editorOf(editedDesignType), {
      categoryId,
      editedDesignType,
      skipGetStarted: true,
    });
    // They come while the editor opens.
    dispatch(loadCalendarOffers()).catch(() => {});
    // Reads the state anew, since the loaded design may differ from `draft` after the captions
    // were fixed. A failure is swallowed: the editor is already opening.
    dispatch(refreshGooglePhotosInDesign(getState().designStructure)).catch(() => {});
  };
