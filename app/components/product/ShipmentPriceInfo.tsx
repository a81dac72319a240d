import { StyleSheet, View } from 'react-native';
import { Spinner } from '../../common/loading/Spinner';
import { colors } from '../../common/theme/colors';
import { getShipmentPrice } from '../../services/prices/shipmentPrices';
import { useShopAnswer } from '../useShopAnswer';
import { ShipmentPriceRow } from './ShipmentPriceRow';

export interface Shipped {
  categoryId: number | string;
  productId: number;
  countryId?: string | null;
  currency: string;
  quantity: number;
}

export function useShipmentPrice(data: Shipped | null | undefined) {
  const { loading, result } = useShopAnswer(data ? JSON.stringify(data) : null, async () => {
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

/** What delivery of a product costs. */
export function ShipmentPriceInfo({ data, center = false }: ShipmentPriceInfoProps) {
  const { isLoading, data: shipmentPrice } = useShipmentPrice(data);
  if (!data) return <View style={styles.line} />;
  return (
    <View style={[styles.line, center && styles.center]}>
      {isLoading ? (
        <Spinner size="small" color={colors.fontPrimaryLight3} style={!center && styles.spinner} />
      ) : (
        <ShipmentPriceRow
          countryId={data.countryId}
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
});
