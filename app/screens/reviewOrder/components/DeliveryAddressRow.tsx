/*
 * Shows the delivery address of the order, as found in the store, and opens the list of addresses
 * when it is tapped. The list is told that it was opened from the basket, and the tap is reported
 * to analytics.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { tr } from '../../../localisation/tr';
import { AddressFieldSet, formatAddress } from '../../../services/addresses/formatAddress';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { findOrderAddress } from '../../../services/cart/cartDeliveryThunks';
import { useSelector } from '../../../state/hooks';
import type { ShipmentAddress } from '../../../state/shipmentAddresses';
import { EditableBlock } from './EditableBlock';

const DeliveryAddressText = ({ address }: { address: ShipmentAddress }) => (
  <ThemeText small color={colors.fontPrimaryLight3}>
    {formatAddress(address, AddressFieldSet.NAME_AND_ADDRESS, '\n')}
  </ThemeText>
);

export function DeliveryAddressRow() {
  const navigation = useNavigation();
  const address = useSelector(findOrderAddress);
  // One of the three is enough. An address without any of them, such as one with only a country,
  // counts as not written: the title and the word for changing it remain, without text between
  // them.
  const isWritten = address?.firstName || address?.lastName || address?.addressLine1;
  return (
    <EditableBlock
      title={tr('order_details.delivery_address')}
      onPress={() => {
        // A push puts a new list on the stack even if one is already there.
        navigation.dispatch(StackActions.push('ListAddresses', { fromBasket: true }));
        trackAnalyticsEvent(AnalyticsEvent.REVIEW_ORDER_DELIVERY_ADDRESS_CHANGE);
      }}
      testID="order_details.delivery_address"
    >
      {isWritten ? <DeliveryAddressText address={address} /> : null}
    </EditableBlock>
  );
}
