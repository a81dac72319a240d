/*
 * Renders a label and an amount for estimated shipping in one wrapping row, or nothing while there
 * is no shipment price.
 */
import { StyleSheet, View } from 'react-native';
import { Price } from '../../common/price/Price';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';

export interface ShipmentPrice {
  /**
   * The amount shown; no undiscounted price is passed along with it.
   */
  shipmentPriceWithDiscount: number;
}

export interface EstimatedShippingRowProps {
  shipmentPrice?: ShipmentPrice | null;
  currency: string;
  /** Of each of its lines, where it needs several. */
  center?: boolean;
}

/**
 * The test is on the object, not on the amount, so a shipment price of 0 still gets its row and is
 * handed to `Price`.
 */
export const EstimatedShippingRow = ({
  shipmentPrice,
  currency,
  center = false,
}: EstimatedShippingRowProps) =>
  shipmentPrice ? (
    <View style={[styles.row, center && styles.center]}>
      <ThemeText size={14} style={styles.label}>
        {tr('view_design_family.estimated_shipping')}
      </ThemeText>
      <Price
        price={shipmentPrice.shipmentPriceWithDiscount}
        currency={currency}
        hidePrefix
        textStyle={styles.price}
      />
    </View>
  ) : null;

/**
 * Label and amount share a baseline and wrap onto a second line in a narrow parent. `columnGap`
 * separates them side by side and adds no space between wrapped lines.
 */
const styles = StyleSheet.create({
  row: {
    flexShrink: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    columnGap: 5,
  },
  center: { justifyContent: 'center' },
  label: { fontStyle: 'italic' },
  price: { fontSize: 14, fontFamily: 'VeltraSans-Regular' },
});
