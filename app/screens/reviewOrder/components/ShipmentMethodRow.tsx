/*
 * Draws one shipping method as a radio choice with name, price, delivery dates, logo and notices.
 * It keeps no state: the parent says which row is selected and handles the press. Parts whose data
 * is missing are left out, so a method with just a name still gives a usable row.
 */
import { StyleSheet, View } from 'react-native';
import { Price } from '../../../common/price/Price';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { DeliveryRange } from '../../../components/basket/DeliveryRange';
import { ChoiceControl, grayBoxRadio } from '../../../components/catalogue/ChoiceControl';
import { LastOrderDateInfo } from '../../../components/product/LastOrderDateInfo';
import { tr } from '../../../localisation/tr';
import type { ShippingMethod } from '../../../state/cart';
import { AspectRatioImage } from './AspectRatioImage';

/**
 * The method's own fields are props of their own, so a caller can spread a ShippingMethod into the
 * row and add the rest.
 */
interface ShipmentMethodRowProps extends ShippingMethod {
  selected?: boolean;
  currency: string;
  onPress: () => void;
  /**
   * Hides the dates even when both are known. Without this flag they still need both ends, as a
   * range with one date isn't shown.
   */
  hideDeliveryRange?: boolean;
  /**
   * Also the stem for the price's ID, so it should differ between rows.
   */
  testID: string;
}

/**
 * The price has three cases. Exactly 0 shows the words for free shipping, any other number shows a
 * Price, and a missing one shows nothing, so an unknown price is never presented as free. With
 * priceInitial 4.99 and price 3.99 the component gets 4.99 as price and 3.99 as discountPrice;
 * without priceInitial it gets 3.99 for both.
 */
export const ShipmentMethodRow = ({
  name = '',
  price,
  minDeliveryDate,
  maxDeliveryDate,
  logoUrl,
  showMessageAboutCustomsAndFees,
  lastOrderDateStatus,
  selected = false,
  currency,
  onPress,
  hideDeliveryRange = false,
  testID,
}: ShipmentMethodRowProps) => (
  <ChoiceControl
    isChecked={selected}
    onPress={onPress}
    style={[
      grayBoxRadio.radio,
      grayBoxRadio.noGrow,
      grayBoxRadio.smallPadding,
      selected && grayBoxRadio.radioSelected,
    ]}
    checkboxStyle={grayBoxRadio.radioBox}
    testID={testID}
    label={
      <View style={styles.texts}>
        <View style={styles.title}>
          <ThemeText small bold style={styles.name}>
            {name}
          </ThemeText>
          {price?.price === 0 ? (
            <ThemeText strong danger testID={`${testID}.price`}>
              {tr('common.free_shipping')}
            </ThemeText>
          ) : price?.price ? (
            <Price
              hidePrefix
              size="small"
              price={price.priceInitial ?? price.price}
              discountPrice={price.price}
              currency={currency}
              testID={`${testID}.price`}
            />
          ) : null}
        </View>
        {hideDeliveryRange || !minDeliveryDate || !maxDeliveryDate ? null : (
          <DeliveryRange minDelivery={minDeliveryDate} maxDelivery={maxDeliveryDate} />
        )}
        {logoUrl ? (
          <AspectRatioImage uri={logoUrl} resizeMode="contain" style={styles.logo} />
        ) : null}
        {showMessageAboutCustomsAndFees ? (
          <ThemeText small color={colors.fontPrimaryLight3}>
            {tr('message.shippment_method.custom.fee')}
          </ThemeText>
        ) : null}
        <LastOrderDateInfo isColorful lastOrderDateStatus={lastOrderDateStatus} />
      </View>
    }
  />
);

/**
 * In the title, wrapping lets the price drop to a line of its own when it doesn't fit beside the
 * name, and flexShrink keeps an overlong name inside the row.
 */
const styles = StyleSheet.create({
  texts: { flex: 1, gap: 4 },
  title: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: 8,
  },
  name: { flexShrink: 1 },
  logo: { height: 24, alignSelf: 'flex-start' },
});
