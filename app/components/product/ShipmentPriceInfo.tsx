/*
 * Shows what delivery of a product costs, in a line that keeps its height while the answer is
 * pending. The shipment data goes through a hook that asks the shop; its answer is handed to a
 * row, which weighs it against the country and the membership held in the store. A change in the
 * data makes a new key and so a new question, while the component itself keeps no state.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { Spinner } from '../../common/loading/Spinner';
import { VatNote } from '../../common/price/VatNote';
import { colors } from '../../common/theme/colors';
import { isWallpaperTypeId } from '../../products/productTypePredicates';
import { getShipmentPrice } from '../../services/prices/shipmentPrices';
import { isBmPlusSubscribedSelector } from '../../state/bmPlusSelectors';
import { useSelector } from '../../state/hooks';
import { DeliveryInfoLink } from '../DeliveryInfoLink';
import { useShopAnswer } from '../useShopAnswer';
import { BmPlusFreeShippingNote } from './BmPlusFreeShippingNote';
import { EstimatedShippingRow, type EstimatedShippingRowProps } from './EstimatedShippingRow';

interface ShipmentPriceRowProps extends EstimatedShippingRowProps {
  countryId?: string | null;
  productTypeId?: number;
}

/**
 * The product type is taken out of the props here, so that what is spread into
 * EstimatedShippingRow holds just the fields that row declares.
 */
function ShipmentPriceRow({ countryId, productTypeId, ...shipping }: ShipmentPriceRowProps) {
  const { shipmentPrice, center } = shipping;
  const navigation = useNavigation();
  const isMember = useSelector(isBmPlusSubscribedSelector);
  // Stands after the hooks, which must run in the same order at each render. Without a price, a
  // member goes on to the free shipping note, anybody else gets nothing.
  if (!shipmentPrice && !isMember) return null;
  // The link takes the place of the price and the VAT note, for members too. A member in Germany
  // without a price gets neither link nor price, just the note.
  const isGermany = countryId === 'DE' && !!shipmentPrice;
  return (
    <>
      {isGermany && <DeliveryInfoLink navigation={navigation} />}
      {!isGermany && !isMember && (
        <View style={[styles.row, center && styles.centerRow]}>
          {/* It depends on the customer's wall, and is free for most. */}
          {isWallpaperTypeId(productTypeId) ? null : <EstimatedShippingRow {...shipping} />}
          <VatNote countryId={countryId} />
        </View>
      )}
      <BmPlusFreeShippingNote />
    </>
  );
}

export interface Shipped {
  categoryId: number | string;
  productId: number;
  productTypeId?: number;
  countryId?: string | null;
  currency: string;
  quantity: number;
}

/**
 * The JSON text of the data is the key of the question: a new object with the same fields in the
 * same order gives the same key, another quantity gives another. Without data the key is null, and
 * the callback relies on not being run then, as it reads the data with "!".
 */
export function useShipmentPrice(data: Shipped | null | undefined) {
  const { loading, result } = useShopAnswer(data ? JSON.stringify(data) : null, async () => {
    // The country is sent under another name than it has in Shipped; the other fields go out as
    // they are.
    const { countryId, ...shipment } = data!;
    const price = await getShipmentPrice({ ...shipment, shipmentCountryId: countryId });
    // A shop that refuses to answer says nothing, too: it is asked again.
    if (!price) throw new Error('The shop names no price of delivery');
    return price;
  });
  return { isLoading: loading, data: result };
}

export interface ShipmentPriceInfoProps {
  data?: Shipped | null;
  center?: boolean;
}

export function ShipmentPriceInfo({ data, center = false }: ShipmentPriceInfoProps) {
  const { isLoading, data: shipmentPrice } = useShipmentPrice(data);
  // The hook above is called even without data, because hooks can't be skipped. The empty line
  // holds the room until there is something to ask about.
  if (!data) return <View style={styles.line} />;
  return (
    <View style={[styles.line, center && styles.center]}>
      {isLoading ? (
        <Spinner size="small" color={colors.fontPrimaryLight3} style={!center && styles.spinner} />
      ) : (
        <ShipmentPriceRow
          countryId={data.countryId}
          productTypeId={data.productTypeId}
          shipmentPrice={shipmentPrice}
          currency={data.currency}
          center={center}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // There before the answer: the button below must not slip away under a finger.
  line: { minHeight: 24, justifyContent: 'center' },
  center: { alignItems: 'center', paddingHorizontal: 20 },
  spinner: { alignSelf: 'flex-start' },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 5 },
  centerRow: { justifyContent: 'center' },
});
