import { StackActions, useNavigation } from '@react-navigation/native';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { tr } from '../../../localisation/tr';
import { AddressFieldSet, formatAddress } from '../../../services/addresses/formatAddress';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../../services/analytics/trackAnalyticsEvent';
import { findOrderAddress } from '../../../services/payment/completeOrder';
import { useSelector } from '../../../state/hooks';
import type { ShipmentAddress } from '../../../state/shipmentAddresses';
import { EditableBlock } from './EditableBlock';

/** The name on the first line, and each part of the address on one of its own. */
const DeliveryAddressText = ({ address }: { address: ShipmentAddress }) => (
  <ThemeText small color={colors.fontPrimaryLight3}>
    {formatAddress(address, AddressFieldSet.NAME_AND_ADDRESS, '\n')}
  </ThemeText>
);

/** Where the order goes, and the way to choose another address. */
export function DeliveryAddressRow() {
  const navigation = useNavigation();
  const address = useSelector(findOrderAddress);
  const isWritten = address?.firstName || address?.lastName || address?.addressLine1;
  return (
    <EditableBlock
      smallTitle
      noBorder
      changable
      title={tr('order_details.delivery_address')}
      onPress={() => {
        navigation.dispatch(StackActions.push('ListAddresses', { fromBasket: true }));
        trackAnalyticsEvent(AnalyticsEvent.REVIEW_ORDER_DELIVERY_ADDRESS_CHANGE);
      }}
      testID="order_details.delivery_address"
    >
      {isWritten ? <DeliveryAddressText address={address} /> : null}
    </EditableBlock>
  );
}
