/*
 * Shows the saved shipment addresses from the store as a list, with a button to add one and a
 * single action sheet that all rows share. useShopAnswer is given the refresh of the addresses and
 * yields loading, result and retry, while the list itself is read by a selector, so addresses
 * already in the store can show during a refresh. A press on a row's button remembers its address
 * and opens the sheet, whose edit action leads to EditAddress.
 */
import { memo, useCallback, useMemo, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { MoreButton } from '../../components/basket/MoreButton';
import { AddressActionSheet } from '../../components/delivery/AddressActionSheet';
import { AddressView } from '../../components/delivery/AddressView';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { RetryRow } from '../../components/RetryRow';
import { useScreenFrame } from '../../components/useScreenFrame';
import { useShopAnswer } from '../../components/useShopAnswer';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { AddressFieldSet, formatAddress } from '../../services/addresses/formatAddress';
import { refreshAddresses } from '../../services/addresses/refreshAddresses';
import { useDispatch, useSelector } from '../../state/hooks';
import { type ShipmentAddress, shipmentAddressesSelectors } from '../../state/shipmentAddresses';

interface AddressBookItemProps {
  item: ShipmentAddress;
  onPress: (address: ShipmentAddress) => void;
}

/**
 * Memoised, so a row is drawn again only when its item or onPress changes. That works because the
 * screen passes the same ask function on each render.
 */
const AddressBookItem = memo(({ item, onPress }: AddressBookItemProps) => (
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

export default function AddressBook({ navigation }: ScreenProps<'AddressBook'>) {
  const dispatch = useDispatch();
  useScreenFrame({ title: tr('my_account.address_book'), tabBar: 'hidden' });
  const { loading, result, retry } = useShopAnswer('addresses', () => dispatch(refreshAddresses()));
  const addresses = useSelector(shipmentAddressesSelectors.getShipmentAddressesList);
  // The copy is needed because sort works in place and would otherwise reorder the array held by
  // the store. IDs 12, 3 and 7 come out as 3, 7, 12.
  const sorted = useMemo(
    () => [...addresses].sort((a, b) => a.shipmentAddressId - b.shipmentAddressId),
    [addresses],
  );
  // Held apart from isAsking, so closing the sheet doesn't take the address away from it. It is
  // undefined until the first press.
  const [asked, setAsked] = useState<ShipmentAddress>();
  const [isAsking, setIsAsking] = useState(false);
  // The empty dependency list keeps one identity for the life of the screen; a new function on
  // each render would defeat the memo of the rows.
  const ask = useCallback((address: ShipmentAddress) => {
    setAsked(address);
    setIsAsking(true);
  }, []);
  // Serves both ways into the form: the sheet can pass an address to change, the add button passes
  // none and the route then gets undefined.
  const edit = (shipmentAddress?: ShipmentAddress) =>
    navigation.navigate('EditAddress', { fromRouteName: 'AddressBook', shipmentAddress });

  // Calls edit through a wrapper without arguments, so that nothing the press hands over can be
  // taken for an address.
  const addButton = (
    <ThemeButton
      secondary
      shrink
      theme="smallCentered"
      title={tr('common.add_new_address')}
      onPress={() => edit()}
      testID="common.add_new_address"
    />
  );
  // An empty list alone doesn't tell whether there are no addresses or no answer came. With a
  // result the customer reads that the book is empty and can add an address; without one they can
  // only retry.
  const nothing = result ? (
    <View style={styles.nothing}>
      <ThemeText base center>
        {tr('my_account.address_book.empty')}
      </ThemeText>
      {addButton}
    </View>
  ) : (
    <View style={styles.nothing}>
      <RetryRow onRetry={retry} testID="address_book.retry" />
    </View>
  );

  // The loading screen appears only while there is nothing to list. With two stored addresses a
  // refresh leaves both visible, and the add button moves from the empty view to the footer.
  return (
    <OfflineBannerContainer isBelowHeader onConnect={retry}>
      {sorted.length === 0 && loading ? (
        <LoadingScreen />
      ) : (
        <FlatList
          data={sorted}
          keyExtractor={({ shipmentAddressId }) => String(shipmentAddressId)}
          renderItem={({ item }) => <AddressBookItem item={item} onPress={ask} />}
          ListEmptyComponent={nothing}
          ListFooterComponent={sorted.length > 0 ? addButton : undefined}
          ListFooterComponentStyle={styles.footer}
          contentContainerStyle={styles.list}
        />
      )}
      <AddressActionSheet
        isVisible={isAsking}
        onClose={() => setIsAsking(false)}
        address={asked}
        onEdit={edit}
      />
    </OfflineBannerContainer>
  );
}

/**
 * flexGrow lets the content of a short list fill the height, which the empty view needs to centre
 * itself with flex: 1.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 1, padding: 20 },
  footer: { alignItems: 'center', marginTop: 10 },
  nothing: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20 },
  box: { flexDirection: 'row', marginBottom: 10, backgroundColor: colors.grayf7 },
  address: { flex: 1, paddingVertical: 20, paddingLeft: 20 },
});
