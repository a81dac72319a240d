/*
 * Gathers the actions for drafts: edit, order, delete and track. A tap on a tile calls open
 * directly, while offerActions fills the shared sheet with those actions that the rules in
 * draftItemRules allow. Ordering may come back with issues, which are kept and shown as warnings
 * from which the customer can fix, edit or order all the same. The caller must render the returned
 * overlays, or neither sheet nor warnings appear.
 */
import { useNavigation } from '@react-navigation/native';
import { useCallback, useMemo, useRef, useState } from 'react';
import { ActionSheet, type SheetAction } from '../../common/modals/ActionSheet';
import { IssuesBeforeOrder } from '../../components/designIssues/IssuesBeforeOrder';
import type { DesignIssueSummary } from '../../design/structure/issues/DesignIssue';
import { tr } from '../../localisation/tr';
import { resetAndGoToPurchaseFlow } from '../../navigation/resets';
import { BMAlert } from '../../platform/alert';
import { links } from '../../platform/links';
import { EditCustomerDesignMode } from '../../products/EditCustomerDesignMode';
import { describeFailure } from '../../services/api/describeFailure';
import { alertFailedAdd } from '../../services/cart/alertFailedAdd';
import { openDesign } from '../../services/designLists/openDesign';
import { deleteDraftItem } from '../../services/drafts/deleteDraftItem';
import { openDraftInEditor } from '../../services/drafts/openDraftInEditor';
import { orderDraftItem } from '../../services/drafts/orderDraftItem';
import { getTrackingUrls } from '../../services/orders/orderRequests';
import { type DraftItem, DraftItemType, type DraftListDesign } from '../../state/draftItems';
import { useDispatch } from '../../state/hooks';
import { describeDraft } from './components/describeDraft';
import {
  hasDeleteAction,
  hasEditAction,
  hasOrderAction,
  hasTrackAction,
  keyOf,
} from './draftItemRules';

interface Sheet {
  title?: string;
  actions: SheetAction[];
}

/**
 * The item is kept with its issues, so that the buttons of the warnings act on the design that was
 * checked.
 */
interface Checked {
  item: DraftItem;
  issues: DesignIssueSummary[];
}

/** What can be done with a design in the list: one sheet and one set of warnings serve all of them. */
export function useDraftItemActions() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  // Kept apart from the visibility, so closing the sheet does not take away its title and actions.
  const [sheet, setSheet] = useState<Sheet>({ actions: [] });
  const [isSheetVisible, setIsSheetVisible] = useState(false);
  /** Designs that the shop is asked to delete. */
  const [leaving, setLeaving] = useState<readonly DraftItem[]>([]);
  const [isOrdering, setIsOrdering] = useState(false);
  /** A second tap comes before the list is covered. */
  const isBusy = useRef(false);
  const [checked, setChecked] = useState<Checked>();
  const [areIssuesShown, setAreIssuesShown] = useState(false);

  const open = useCallback(
    (item: DraftItem, applyCaptionLayoutIssueFixes = false) => {
      // A second tap comes when the editor is there already.
      if (!hasEditAction(item) || !navigation.isFocused()) return;
      // A local draft is opened from the state by its own ID; a remote one goes through openDesign
      // with the time of the shop's version.
      if (item.type === DraftItemType.LOCAL) {
        dispatch(openDraftInEditor(item.localDraftId!, applyCaptionLayoutIssueFixes));
        return;
      }
      const { customerDesignId, productTypeId, updatedAt, categoryId } = item.data;
      dispatch(
        openDesign({
          customerDesignId,
          productTypeId,
          mode: EditCustomerDesignMode.FROM_DRAFTS,
          newestTimestamp: updatedAt,
          applyCaptionLayoutIssueFixes,
          categoryId,
        }),
      );
    },
    [dispatch, navigation],
  );

  const order = useCallback(
    async (item: DraftItem, skipsIssueCheck = false) => {
      // A ref changes at once, whereas state would show its new value only after the next render,
      // too late for a quick second tap.
      if (isBusy.current) return;
      isBusy.current = true;
      setIsOrdering(true);
      try {
        const issues = await dispatch(
          orderDraftItem({
            customerDesignId: item.customerDesignId!,
            productTypeId: item.productTypeId,
            newestTimestamp: item.type === DraftItemType.REMOTE ? item.data.updatedAt : undefined,
            skipsIssueCheck,
            isStillWanted: navigation.isFocused,
          }),
        );
        // The customer may have left during the wait; then neither the purchase flow nor the
        // warnings may come up over another screen.
        if (!navigation.isFocused()) return;
        // Awaited inside the try, so that a failure to get there is also caught, and the veil
        // stays until it is done.
        if (issues.length === 0) return await resetAndGoToPurchaseFlow(navigation)();
        setChecked({ item, issues });
        setAreIssuesShown(true);
      } catch (failure) {
        if (navigation.isFocused()) alertFailedAdd(failure);
      } finally {
        // Runs after the early returns too, so the list cannot stay covered or locked.
        isBusy.current = false;
        setIsOrdering(false);
      }
    },
    [dispatch, navigation],
  );

  const remove = useCallback(
    async (item: DraftItem) => {
      // Builds on the previous value, since several deletions can run at the same time.
      setLeaving((before) => [...before, item]);
      try {
        await dispatch(deleteDraftItem(item));
      } catch (failure) {
        BMAlert(tr('drafts.delete_failed'), describeFailure(failure), [{ text: tr('common.ok') }]);
      } finally {
        // Taken out after success and failure alike: a design that could not be deleted becomes
        // usable again.
        setLeaving((before) => before.filter((each) => each !== item));
      }
    },
    [dispatch],
  );

  const track = useCallback(
    async ({ customerOrderId, statusName }: DraftListDesign) => {
      const orderId = customerOrderId!;
      // A failed request counts as having no tracking page, which leads to the order details
      // below.
      const tracked = await getTrackingUrls({ customerOrderId: orderId }).catch(() => undefined);
      const url = tracked?.isTracked && tracked.trackingUrls?.[0]?.url;
      const isOpened =
        url &&
        (await links
          .openPage(url)
          .then(() => true)
          .catch(() => false));
      // Covers each way of having no page: the request failed, the order is not tracked, there is
      // no address, or it could not be opened.
      if (!isOpened) navigation.navigate('OrderDetails', { orderId, paymentStatus: statusName });
    },
    [navigation],
  );

  const offerActions = useCallback(
    (item: DraftItem) => {
      // The order here is the order in the sheet.
      const offers: [isOffered: boolean, action: SheetAction][] = [
        [
          hasOrderAction(item),
          { title: tr('book_summary.order_book'), onPress: () => order(item) },
        ],
        [hasEditAction(item), { title: tr('common.edit'), onPress: () => open(item) }],
        [
          hasDeleteAction(item),
          { title: tr('common.delete'), isDestructive: true, onPress: () => remove(item) },
        ],
        [
          hasTrackAction(item),
          { title: tr('track_order'), onPress: () => track(item.data as DraftListDesign) },
        ],
      ];
      // A description of one text has no second part, so that text becomes the title.
      const [caption, name = caption] = describeDraft(item);
      // flatMap drops the empty arrays, so refused actions leave no gap.
      const actions = offers.flatMap(([isOffered, action]) => (isOffered ? action : []));
      setSheet({ title: name, actions });
      setIsSheetVisible(true);
    },
    [open, order, remove, track],
  );

  const overlays = (
    <>
      <ActionSheet
        isVisible={isSheetVisible}
        onClose={() => setIsSheetVisible(false)}
        title={sheet.title}
        actions={sheet.actions}
      />
      {checked ? (
        <IssuesBeforeOrder
          issues={checked.issues}
          isOpen={areIssuesShown}
          onClose={() => setAreIssuesShown(false)}
          onFix={() => open(checked.item, true)}
          onBackToEditing={() => open(checked.item)}
          onOrder={() => order(checked.item, true)}
        />
      ) : null}
    </>
  );
  // Keys instead of objects let a tile be recognised after the list has been rebuilt with new item
  // objects. The memo keeps the array the same between deletions, and with it the row renderer
  // that depends on it.
  const leavingKeys = useMemo(() => leaving.map(keyOf), [leaving]);
  return { open, offerActions, leaving: leavingKeys, isOrdering, overlays };
}
