/*
 * Chooses what is said about delivery from a price that the caller has already fetched, the
 * country, and the membership read from the store. Germany gets a link in place of the figure,
 * other customers who are not members get the estimate with the VAT note, and the free shipping
 * note closes the row in either case.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { VatNote } from '../../common/price/VatNote';
import { isBmPlusSubscribedSelector } from '../../state/bmPlusSelectors';
import { useSelector } from '../../state/hooks';
import { DeliveryInfoLink } from '../DeliveryInfoLink';
import { BmPlusFreeShippingNote } from './BmPlusFreeShippingNote';
import { EstimatedShippingRow, type EstimatedShippingRowProps } from './EstimatedShippingRow';

interface ShipmentPriceRowProps extends EstimatedShippingRowProps {
  countryId?: string | null;
}

export function ShipmentPriceRow({ countryId, ...shipping }: ShipmentPriceRowProps) {
  const { shipmentPrice, center } = shipping;
  const navigation = useNavigation();
  const isMember = useSelector(isBmPlusSubscribedSelector);
  // Comes after the hooks, whose order must not change between renders. A member passes even
  // without a price, since the note below needs none.
  if (!shipmentPrice && !isMember) return null;
  // With "DE" but no price this is false; only a member gets that far, and reads the note alone.
  const isGermany = countryId === 'DE' && !!shipmentPrice;
  return (
    <>
      {isGermany && <DeliveryInfoLink navigation={navigation} />}
      {!isGermany && !isMember && (
        <View style={[styles.row, center && styles.center]}>
          <EstimatedShippingRow {...shipping} />
          <VatNote countryId={countryId} />
        </View>
      )}
      <BmPlusFreeShippingNote />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 5 },
  center: { justifyContent: 'center' },
});
