/*
 * Draws one address as a row, with a button beside it that hands the whole item back through
 * onPress.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../../common/theme/colors';
import { MoreButton } from '../../../components/basket/MoreButton';
import { AddressView } from '../../../components/delivery/AddressView';
import { AddressFieldSet, formatAddress } from '../../../services/addresses/formatAddress';
import type { ShipmentAddress } from '../../../state/shipmentAddresses';

interface AddressBookItemProps {
  item: ShipmentAddress;
  onPress: (address: ShipmentAddress) => void;
}

/**
 * The memo compares props shallowly, so a caller must pass a stable onPress to gain from it. The
 * button's label holds the name and address, which tells the buttons of several rows apart, and
 * the test IDs do the same with shipmentAddressId.
 */
export const AddressBookItem = memo(({ item, onPress }: AddressBookItemProps) => (
  <View style={styles.box}>
    <AddressView
      {...item}
      style={styles.address}
      testID={`address_book.address.${item.shipmentAddressId}`}
    />
    <MoreButton
      label={formatAddress(item, AddressFieldSet.NAME_AND_ADDRESS)}
      onPress={() => onPress(item)}
      testID={`address_book.more.${item.shipmentAddressId}`}
    />
  </View>
));

const styles = StyleSheet.create({
  box: { flexDirection: 'row', marginBottom: 10, backgroundColor: colors.grayf7 },
  address: { flex: 1, paddingVertical: 20, paddingLeft: 20 },
});
