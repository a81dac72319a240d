/*
 * Takes the user out of the editor, backwards to the screen before or forwards to the preview or
 * the basket. Both ways fit the measured texts first and ask for a save before anything can hold
 * the user up, except that going back from text styling only ends the styling. An open list of
 * issues can stop either way, and a blank design adds a question on the way forward. State is read
 * through getState at each step, so a step sees what the dispatches before it have changed.
 */
import { useNavigation } from '@react-navigation/native';
import { goBackTo } from '../../../components/headerNavigation';
import { useBackButton } from '../../../components/useBackButton';
import { isDesignBlank } from '../../../design/structure/issues/isDesignBlank';
import { tr } from '../../../localisation/tr';
import type { EditorParams, MembershipOffer } from '../../../navigation/RouteParams';
import type { ScreenProps } from '../../../navigation/ScreenProps';
import { BMAlert } from '../../../platform/alert';
import { isBirthPosterCategoryId } from '../../../products/categoryIds';
import { EditCustomerDesignMode } from '../../../products/EditCustomerDesignMode';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { alertFailedAdd } from '../../../services/cart/alertFailedAdd';
import { selectEditorPage } from '../../../services/design/editing/selectEditorPage';
import { syncPosterBindingToCart } from '../../../services/design/editing/syncPosterBindingToCart';
import { saveCurrentDraft } from '../../../services/design/saving/drafts';
import { fitMeasuredTexts } from '../../../services/design/updateTextFrameDimensions';
import {
  requestSaveToBackend,
  setRequestedSaveToBackendAtLocal,
} from '../../../state/designStructure';
import {
  designIssuesCountSelector,
  pagesSelector,
  productTypeIdSelector,
} from '../../../state/designStructureSelectors';
import { resetMode } from '../../../state/editor';
import { isStylingTextSelector } from '../../../state/editorSelectors';
import { setShouldShowErrorTrayOnBack, showErrorTray } from '../../../state/errorTray';
import { useStore } from '../../../state/hooks';
import { previewRouteNameSelector } from '../../../state/previewRouteNameSelector';

export interface PreviewOffer {
  shouldDisplayAccountPlusUpsell: boolean;
  upsellData?: MembershipOffer;
}

/** The ways out of the editor. Each keeps the design, and may first say what is wrong with it. */
export function useLeaveEditor(params: EditorParams) {
  const navigation = useNavigation<ScreenProps<'Editor'>['navigation']>();
  const { dispatch, getState } = useStore();
  const isFromBasket = params.mode === EditCustomerDesignMode.FROM_CART;

  // Only reports to analytics: it neither warns the user nor stops the way out. Nothing is sent
  // when no upload is pending, or for a birth poster category.
  function reportMissingUploads() {
    const state = getState();
    if (!state.backgroundUpload.uncompletedTasks || isBirthPosterCategoryId(params.categoryId)) {
      return;
    }
    trackAnalyticsEvent(AnalyticsEvent.ISSUE_PHOTO_NOT_UPLOADED_YET, {
      product_id: productTypeIdSelector(state),
      product_name: params.productName ?? params.publicDesignId,
    });
  }

  /** Opens or closes the list of issues, where it stands in the way. */
  function isHeldByIssues() {
    const { errorTrayShown, shouldShowErrorTrayOnBack } = getState().errorTray;
    // The app may have been closed during an edit from the basket: this can be another design.
    const isChecked = isFromBasket && shouldShowErrorTrayOnBack;
    // An open list holds the user whatever the flag says, and the press closes it. A closed one
    // opens only for a basket design with the flag set and at least one issue. With 2 issues, the
    // first press opens the list and the next closes it, both without leaving.
    const isHeld = errorTrayShown || (isChecked && designIssuesCountSelector(getState()) > 0);
    if (isHeld) dispatch(showErrorTray(!errorTrayShown));
    else dispatch(setShouldShowErrorTrayOnBack(false));
    return isHeld;
  }

  // Neither caller awaits this, so leaving does not wait for the cart. The alert may therefore
  // appear when another screen is already in view.
  async function bindFrame() {
    const answer = await dispatch(syncPosterBindingToCart());
    if (answer?.error) alertFailedAdd(answer.error);
  }

  function onBack() {
    // Comes before the draft and the save request, so that both are made after the texts have been
    // fitted.
    dispatch(fitMeasuredTexts());
    // From the text, back to the page.
    if (isStylingTextSelector(getState())) return dispatch(resetMode());
    dispatch(saveCurrentDraft());
    bindFrame();
    // Before the list of issues, which may be ignored.
    dispatch(requestSaveToBackend({ fetchCart: isFromBasket }));
    if (isHeldByIssues()) return;
    reportMissingUploads();
    navigation.goBack();
  }

  // The last step forward, taken at once or from the warning. A design from the basket returns
  // there and the offer is dropped; otherwise the preview gets the offer along with
  // shouldBeginCheckout.
  function goOn(offer: PreviewOffer) {
    if (isHeldByIssues()) return;
    if (isFromBasket) return goBackTo('Basket', navigation, getState);
    const { shouldBeginCheckout } = params;
    navigation.navigate(previewRouteNameSelector(getState()), { shouldBeginCheckout, ...offer });
  }

  function onDone(offer: PreviewOffer) {
    dispatch(fitMeasuredTexts());
    bindFrame();
    dispatch(setRequestedSaveToBackendAtLocal(Date.now()));
    dispatch(requestSaveToBackend({ fetchCart: isFromBasket }));
    reportMissingUploads();
    const pages = pagesSelector(getState());
    // The save has been requested by now, so the question below decides only where the user goes,
    // not whether the design is kept.
    if (!isDesignBlank(pages)) return goOn(offer);
    // The first page with a sample image: 2 when pages 0 and 1 have none. It is -1 when no page
    // has one, and keeping on editing then leaves the current page as it is.
    const missing = pages.findIndex(({ images }) => images?.some(({ isSample }) => isSample));
    trackAnalyticsEvent(AnalyticsEvent.WARNING_MESSAGE_PRODUCT);
    BMAlert(tr('editor_warning_alert_title'), tr('editor_warning_alert_message'), [
      {
        text: tr('editor_warning_alert_keep_editing'),
        style: 'cancel',
        onPress: () => missing >= 0 && dispatch(selectEditorPage(missing)),
      },
      { text: tr('editor_warning_alert_add'), onPress: () => goOn(offer) },
    ]);
  }

  // The back button of the device takes the same steps as the returned onBack.
  useBackButton(onBack);
  return { onBack, onDone };
}
