/*
 * Puts the open book into the basket from a button in the header. A press runs through order,
 * which may end early with a return to the basket or a request for more photos, and otherwise
 * either opens the list of issues or goes straight to proceed. From that list the customer can go
 * on with proceed or let fix open the editor. The design is read from the store when something is
 * pressed, so the button does not draw on each edit.
 */
import { useEffect, useRef, useState } from 'react';
import { NavBarButton } from '../../../common/header/NavBarButton';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { colors } from '../../../common/theme/colors';
import { DesignIssuesModal } from '../../../components/designIssues/DesignIssuesModal';
import { DesignIssueRank, DesignIssueType } from '../../../design/structure/issues/DesignIssueType';
import { getPhotobookDesignIssues } from '../../../design/structure/issues/getDesignIssues';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { tr } from '../../../localisation/tr';
import { backAction, resetNavigationAction } from '../../../navigation/actions';
import { getRootRouteName, NavigationService } from '../../../navigation/NavigationService';
import type { ViewPhotobookParams } from '../../../navigation/RouteParams';
import { resetAndGoToPurchaseFlow } from '../../../navigation/resets';
import { BMAlert } from '../../../platform/alert';
import { is4PagesWarningEnabled } from '../../../services/configuration/backendConfig';
import { checkInternetConnection } from '../../../services/connectivity/checkInternetConnection';
import { fixCaptionIncompatibleLayouts } from '../../../services/design/layoutThunks';
import { addDesignToCart } from '../../../services/design/loading/addDesignToCart';
import { describeMissingPages } from '../../../services/photobook/describeMissingPages';
import { startAddMorePhotos } from '../../../services/photoSelection/startAddMorePhotos';
import * as designStructure from '../../../state/designStructure';
import { requestSaveToBackend } from '../../../state/designStructure';
import {
  designStructureSelector,
  includedPhotosCountSelector,
  isPresentInCartSelector,
  pagesCountSelector,
  pagesSelector,
} from '../../../state/designStructureSelectors';
import { useSelector, useStore } from '../../../state/hooks';
import * as photobookEditor from '../../../state/photobookEditor';
import type { AppThunk } from '../../../state/types';
import { checkUploadState, isOpenedFromBasket, returnToBasket } from './leaveBook';
import { trackCoverAndQuantitySelected, trackOrderBook } from './trackBookOrder';

const KINDS = [
  DesignIssueType.BAD_PHOTO_RESOLUTION,
  DesignIssueType.REVIEW_CROPPED_AREAS,
  DesignIssueType.EMPTY_PHOTO_FRAME,
  DesignIssueType.TEXT_FRAME_EXCEEDS_PRINT_SAFETY_AREA,
];

/**
 * The rule about multiples of four pages is added on request only, so the same design can give a
 * longer list in the modal than in the check made by order.
 */
const findIssues = (design: DesignStructure, isFourPagesWarningEnabled: boolean) =>
  getPhotobookDesignIssues(
    design,
    isFourPagesWarningEnabled ? [...KINDS, DesignIssueType.FOUR_PAGES_MULTIPLE] : KINDS,
  );

/**
 * A thunk that shows the text it is given in an alert. It cannot be dismissed by a tap outside, so
 * one of the two buttons has to be chosen.
 */
const askForMorePages =
  (missing: string): AppThunk =>
  (dispatch) => {
    BMAlert(
      tr('book_summary.not_enough_pages_warning.title'),
      missing,
      [
        {
          text: tr('book_summary.add_photos'),
          onPress: () => dispatch(startAddMorePhotos({ purpose: 'bookPages' })),
        },
        { text: tr('common.cancel'), style: 'cancel' },
      ],
      { cancelable: false },
    );
  };

interface AddToBasketButtonProps
  extends Pick<ViewPhotobookParams, 'shouldBeginCheckout' | 'editedDesignType'> {
  /**
   * Runs before any check, even if the press then leads no further.
   */
  onPress?: () => void;
}

/** Puts the book into the basket, once it is long enough and the customer knows what is wrong. */
export function AddToBasketButton({
  onPress,
  shouldBeginCheckout = false,
  editedDesignType,
}: AddToBasketButtonProps) {
  const { dispatch, getState } = useStore();
  // Selects a boolean rather than the count, so the button draws again when the book gets its
  // first page or loses its last, not for each page between.
  const hasPages = useSelector((state) => pagesCountSelector(state) > 0);
  const [issuesModalVisible, setIssuesModalVisible] = useState(false);
  const [fourPagesWarningEnabled, setFourPagesWarningEnabled] = useState(false);
  // A ref changes at once, while state would show its new value only after another render; a
  // second quick press therefore already finds it true.
  const isLeaving = useRef(false);
  useEffect(() => {
    // The flag starts as false and stays so if the request fails, which leaves the four-page rule
    // out of the list.
    is4PagesWarningEnabled().then(setFourPagesWarningEnabled, () => {});
  }, []);

  // Carries out the order, either directly from order or after the customer has ignored the
  // issues.
  async function proceed() {
    setIssuesModalVisible(false);
    if (isLeaving.current) return;
    isLeaving.current = true;
    // One snapshot, taken before anything is dispatched: the tracking and the choice of branch
    // below both rest on it.
    const state = getState();
    // A missing quantity or one of 0 counts as 1.
    const quantity = state.designStructure.quantity || 1;
    dispatch(checkUploadState());
    trackCoverAndQuantitySelected(state, quantity);
    // A book that is already in the cart is saved and the cart fetched again, rather than added a
    // second time. A newly created product or a checkout in progress takes the other branch.
    if (!state.global.isProductCreate && !shouldBeginCheckout && isPresentInCartSelector(state)) {
      dispatch(requestSaveToBackend({ fetchCart: true }));
      NavigationService.dispatch(backAction('ReviewOrder'));
    } else {
      // The next lines do the navigating themselves, so addDesignToCart is told not to.
      const checkout = { beginCheckout: shouldBeginCheckout, preventNavigateToCheckout: true };
      dispatch(addDesignToCart({ quantity, ...checkout }));
      await resetAndGoToPurchaseFlow(NavigationService, shouldBeginCheckout)();
    }
    isLeaving.current = false;
  }

  // The order of the steps matters: a book opened from the basket returns there before its length
  // or its issues are looked at, and missing pages are reported before any issue.
  function order() {
    onPress?.();
    checkInternetConnection('view_photobook.no_internet');
    if (dispatch(isOpenedFromBasket())) return dispatch(returnToBasket(shouldBeginCheckout));
    const state = getState();
    trackOrderBook(includedPhotosCountSelector(state));
    // Holds the text for the alert, and is falsy when the book has enough pages.
    const missing = describeMissingPages(pagesSelector(state));
    if (missing) return dispatch(askForMorePages(missing));
    // That more pages would cost nothing is no reason to stop anybody.
    const mustBeTold = findIssues(state.designStructure, false).some(
      ({ rank }) => rank === DesignIssueRank.HIGH,
    );
    // One issue of rank HIGH is enough to open the list. With lower ranks alone, proceed runs at
    // once and the list is not shown.
    if (mustBeTold) setIssuesModalVisible(true);
    else proceed();
  }

  async function fix() {
    // Collected before the layouts are repaired, so the page to open is chosen from the issues as
    // they stood at the press.
    const issues = findIssues(getState().designStructure, fourPagesWarningEnabled);
    const lostCaptions = issues.find(({ type }) => type === DesignIssueType.LAYOUT_NOT_COMPATIBLE);
    await dispatch(fixCaptionIncompatibleLayouts(lostCaptions));
    dispatch(designStructure.setData({ notReviewedCroppedAreas: false }));
    setIssuesModalVisible(false);
    // The editor opens at the earliest page concerned: first pages of 7, 3 and 5 give 3.
    const pageIndex = Math.min(...issues.map(({ firstPageIndex }) => firstPageIndex));
    const start = photobookEditor.startAt(pageIndex);
    // The editor's starting state is stored before the navigation, so it is there when the editor
    // first draws.
    dispatch(photobookEditor.setData({ ...start, showPostponedIssues: true }));
    // Names and params match by position. The book screen is put beneath the editor and is given
    // its two params again, since the reset builds the routes anew.
    NavigationService.dispatch(
      resetNavigationAction(
        [getRootRouteName() ?? 'Home', 'ViewPhotobook', 'PhotobookEditor'],
        [null, { shouldBeginCheckout, editedDesignType }, { pageMode: start.pageMode }],
        true,
      ),
    );
  }

  return (
    <>
      <NavBarButton
        isRight
        iconMaterial={
          <MaterialIcon name="shopping-cart" size={24} color={colors.fontPrimaryLight2} />
        }
        accessibilityLabel={tr('view_design_family.add_to_basket')}
        testID="view_book.add_to_basket"
        disabled={!hasPages}
        onPress={order}
      />
      {issuesModalVisible && (
        <BasketIssues
          fourPagesWarningEnabled={fourPagesWarningEnabled}
          onClose={() => setIssuesModalVisible(false)}
          onIgnore={proceed}
          onFix={fix}
        />
      )}
    </>
  );
}

interface BasketIssuesProps {
  fourPagesWarningEnabled: boolean;
  onClose: () => void;
  onIgnore: () => void;
  /**
   * Takes no page, unlike onFix in the book screen's own list; fix works out the page itself.
   */
  onFix: () => void;
}

/** By itself: only an open list looks through all pages. */
const BasketIssues = ({ fourPagesWarningEnabled, onClose, onIgnore, onFix }: BasketIssuesProps) => (
  <DesignIssuesModal
    visible
    designIssues={findIssues(useSelector(designStructureSelector), fourPagesWarningEnabled)}
    onRequestClose={onClose}
    onIgnoreButtonPress={onIgnore}
    onFixButtonPress={onFix}
  />
);
