/*
 * Offers what can be done with an order behind a three-dot button, which is missing when nothing
 * is possible. Pressing it copies the actions possible at that moment into state and opens a sheet
 * with them. Cancelling takes a second sheet: its action fetches the reasons inside `run`, and the
 * chosen reason goes to `onCancel`.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { colors } from '../../../common/designSystem/colors';
import { IconButton } from '../../../common/designSystem/IconButton';
import { ActionSheet, type SheetAction } from '../../../common/modals/ActionSheet';
import { useShopAnswer } from '../../../components/useShopAnswer';
import { tr } from '../../../localisation/tr';
import { isSupportedTypeId } from '../../../products/productTypePredicates';
import { openExternalUrl } from '../../../services/links/openExternalUrl';
import { fetchCancelReasons } from '../../../services/orders/cancelOrder';
import { hasReceipt } from '../../../services/orders/hasReceipt';
import type { OrderDetailsRecord, OrderItemRecord } from '../../../services/orders/orderRecords';

interface OrderActionsMenuProps {
  order: OrderDetailsRecord;
  /** Covers the page while something is done, and tells when it failed. */
  run: (work: () => Promise<void>) => Promise<void>;
  onReorder: (item: OrderItemRecord) => void;
  onCancel: (reason: string) => void;
}

export function OrderActionsMenu({ order, run, onReorder, onCancel }: OrderActionsMenuProps) {
  const navigation = useNavigation();
  const [isOpen, setIsOpen] = useState(false);
  const [isAsking, setIsAsking] = useState(false);
  // A sheet stays as it was opened: an order that changes below it moves no row under the finger.
  const [actions, setActions] = useState<SheetAction[]>([]);
  // Filled just before the second sheet opens, so that sheet has its rows from the start.
  const [reasons, setReasons] = useState<string[]>([]);
  const { orderId, canCancel = false, receiptLink, items } = order;

  // Asked for ahead of time when the order can be cancelled, so that the cancel action may find
  // the reasons already here.
  const { result: known } = useShopAnswer(canCancel ? 'reasons' : null, fetchCancelReasons);

  const [tracking, ...others] = order.trackingUrls ?? [];
  // Holds for exactly one tracking entry with a link. With two entries `others` has one element
  // and the action is left out; an entry whose url is '' makes this '' and drops out too.
  const isFollowed = order.isTracked && tracking?.url && others.length === 0;
  const name = `${tr('order_details.order')} #${orderId}`;
  const [item] = items;
  // An order of several products gets no reorder action here, since the menu couldn't tell which
  // one is meant. The length check also keeps an empty list out, where `item` is undefined.
  const canReorder =
    items.length === 1 && item?.canReorder && isSupportedTypeId(item.productTypeId);
  const offered: (SheetAction | false | undefined | '')[] = [
    order.canEditAddress && {
      title: tr('order_details.edit_delivery_address'),
      onPress: () =>
        navigation.navigate('EditAddress', {
          fromRouteName: 'OrderDetails',
          shipmentAddress: order.shipmentAddress ?? undefined,
          billingAddress: order.billingAddress ?? undefined,
          orderId,
        }),
    },
    isFollowed && {
      title: tr('order_details.track'),
      onPress: () => openExternalUrl(tracking.url),
    },
    canReorder && { title: tr('order_details.reorder'), onPress: () => onReorder(item) },
    hasReceipt(order) && {
      title: tr('order_details.download_receipt'),
      onPress: () => openExternalUrl(receiptLink),
    },
    canCancel && {
      title: tr('order_details.cancel_order'),
      isDestructive: true,
      onPress: () =>
        run(async () => {
          // Falls back to a request when the early answer isn't there. If that request fails, the
          // error goes to `run` and the next line is not reached, so no empty sheet of reasons
          // opens.
          setReasons(known ?? (await fetchCancelReasons()));
          setIsAsking(true);
        }),
    },
  ];
  // Conditions that don't hold leave false, undefined or '' in the list; only the action objects
  // pass.
  const possible = offered.filter((action) => typeof action === 'object');

  function open() {
    setActions(possible);
    setIsOpen(true);
  }

  return (
    <>
      {possible.length > 0 ? (
        <IconButton
          type="text"
          iconName="dots-vertical"
          size={24}
          tintColor={colors.neutral90}
          accessibilityLabel={`${tr('more_options')}: ${name}`}
          onPress={open}
          testID="order-details.actions"
          style={{ width: 44, height: 44, flexGrow: 0 }}
        />
      ) : null}
      <ActionSheet
        isVisible={isOpen}
        onClose={() => setIsOpen(false)}
        title={name}
        actions={actions}
      />
      <ActionSheet
        isVisible={isAsking}
        onClose={() => setIsAsking(false)}
        title={tr('order_details.cancel_order')}
        actions={reasons.map((reason) => ({ title: reason, onPress: () => onCancel(reason) }))}
      />
    </>
  );
}
