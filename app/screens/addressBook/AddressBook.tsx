import { useCallback, useMemo, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { AddressActionSheet } from '../../components/delivery/AddressActionSheet';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { RetryRow } from '../../components/RetryRow';
import { useLoad } from '../../components/useLoad';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { refreshAddresses } from '../../services/addresses/refreshAddresses';
import { useDispatch, useSelector } from '../../state/hooks';
import { type ShipmentAddress, shipmentAddressesSelectors } from '../../state/shipmentAddresses';
import { AddressBookItem } from './components/AddressBookItem';

/** Where the customer's parcels can go. */
export default function AddressBook({ navigation }: ScreenProps<'AddressBook'>) {
  const dispatch = useDispatch();
  useScreenFrame({ title: tr('my_account.address_book'), tabBar: 'hidden' });
  const { answer, hasFailed, retry } = useLoad(() => dispatch(refreshAddresses()));
  const addresses = useSelector(shipmentAddressesSelectors.getShipmentAddressesList);
  const sorted = useMemo(
    () => [...addresses].sort((a, b) => a.shipmentAddressId - b.shipmentAddressId),
    [addresses],
  );
  const [asked, setAsked] = useState<ShipmentAddress>();
  const [isAsking, setIsAsking] = useState(false);
  const ask = useCallback((address: ShipmentAddress) => {
    setAsked(address);
    setIsAsking(true);
  }, []);
  const edit = (shipmentAddress?: ShipmentAddress) =>
    navigation.navigate('EditAddress', { fromRouteName: 'AddressBook', shipmentAddress });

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
  const nothing = answer ? (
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

  return (
    <OfflineBannerContainer isBelowHeader onConnect={retry}>
      {sorted.length === 0 && !answer && !hasFailed ? (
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

const styles = StyleSheet.create({
  list: { flexGrow: 1, padding: 20 },
  footer: { alignItems: 'center', marginTop: 10 },
  nothing: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20 },
});
