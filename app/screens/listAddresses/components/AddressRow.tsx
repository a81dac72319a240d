/*
 * Shows one delivery address as a radio row with a more button laid over its corner. The formatted
 * address text serves as the spoken label of both, while the callbacks hand the row's own ID or
 * whole address back to the list.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { MoreButton } from '../../../components/basket/MoreButton';
import { ChoiceControl, grayBoxRadio } from '../../../components/catalogue/ChoiceControl';
import { AddressView } from '../../../components/delivery/AddressView';
import { AddressFieldSet, formatAddress } from '../../../services/addresses/formatAddress';
import type { ShipmentAddress } from '../../../state/shipmentAddresses';

interface AddressRowProps {
  address: ShipmentAddress;
  /**
   * Goes into the test IDs alone; a press identifies the address by its shipmentAddressId.
   */
  index: number;
  isChosen: boolean;
  onPress: (shipmentAddressId: number) => void;
  onMore: (address: ShipmentAddress) => void;
}

/**
 * The callbacks take the ID or the address as an argument, so a list can give the same two
 * functions to each row. memo compares props shallowly: a function made anew on each render would
 * make the rows render again.
 */
export const AddressRow = memo(({ address, index, isChosen, onPress, onMore }: AddressRowProps) => {
  const text = formatAddress(address, AddressFieldSet.NAME_AND_ADDRESS);
  return (
    <View>
      <ChoiceControl
        isChecked={isChosen}
        onPress={() => onPress(address.shipmentAddressId)}
        accessibilityLabel={text}
        style={[grayBoxRadio.radio, isChosen && grayBoxRadio.radioSelected]}
        checkboxStyle={grayBoxRadio.radioBox}
        label={
          <AddressView
            {...address}
            style={[grayBoxRadio.titleContainer, styles.address]}
            testID={`shipment.address.ID${index}`}
          />
        }
        testID={`radio.titleContainer.ID${index}`}
      />
      <View style={styles.more}>
        <MoreButton
          label={text}
          onPress={() => onMore(address)}
          testID={`shipment.address.dots.ID${index}`}
        />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  address: { paddingRight: 10 },
  // Beside the row's own button, not in it: each can be reached by keyboard.
  more: { position: 'absolute', top: 4, right: 2 },
});
