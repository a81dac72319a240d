import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { Spinner } from '../../common/loading/Spinner';
import { VatNote } from '../../common/price/VatNote';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import { trCount } from '../../localisation/trCount';
import { refreshBmPlusStatus } from '../../services/membership/refreshBmPlusStatus';
import { useBmPlusModeEnabled } from '../../services/membership/useBmPlusModeEnabled';
import { getShipmentPrice } from '../../services/prices/shipmentPrices';
import { BasketAccountPlusMode } from '../../state/BasketAccountPlusMode';
import {
  bmLegacyExpireDaysSelector,
  isAddBmPlusVisible,
  isBmPlusEnabledSelector,
  isBmPlusLegacySelector,
  isBmPlusSubscribedSelector,
} from '../../state/bmPlusSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { DeliveryInfoLink } from '../DeliveryInfoLink';
import { InlineLogo } from '../membership/InlineLogo';
import { useShopAnswer } from '../useShopAnswer';
import { EstimatedShippingRow, type EstimatedShippingRowProps } from './EstimatedShippingRow';

/** Members pay nothing for delivery. */
function BmPlusFreeShippingNote() {
  const navigation = useNavigation();
  const dispatch = useDispatch();
  const isEnabled = useSelector(isBmPlusEnabledSelector);
  const canBeAdded = useSelector(isAddBmPlusVisible);
  const isSubscribed = useSelector(isBmPlusSubscribedSelector);
  const isLegacy = useSelector(isBmPlusLegacySelector);
  const daysLeft = useSelector(bmLegacyExpireDaysSelector) ?? 0;
  const isInBasket = useBmPlusModeEnabled(BasketAccountPlusMode.basket);
  const isInReview = useBmPlusModeEnabled(BasketAccountPlusMode.review);

  useEffect(() => {
    if (isEnabled === undefined) dispatch(refreshBmPlusStatus());
  }, [isEnabled, dispatch]);

  if (!isEnabled || !(isInBasket || isInReview)) return null;
  const open = () => navigation.navigate('AccountPlusInfoModal');

  if (isSubscribed && isLegacy && daysLeft > 0) {
    return (
      <TouchableOpacity role="link" onPress={open} style={styles.area}>
        <ThemeText tiny center style={styles.text}>
          {trCount('bm_plus_legacy_msg_line_1', daysLeft, { expiration_days: daysLeft })}
          {'\n'}
          {tr('bm_plus_legacy_msg_line_2')}
        </ThemeText>
      </TouchableOpacity>
    );
  }
  const [before, after] = tr(isSubscribed ? 'free_shipping_logo' : 'bm_free_with').split('{logo}');
  return (
    <TouchableOpacity
      role={canBeAdded ? 'link' : undefined}
      disabled={!canBeAdded}
      onPress={open}
      style={[styles.area, styles.plusNote]}
    >
      <ThemeText tiny center style={styles.text}>
        {before}
      </ThemeText>
      <InlineLogo style={styles.logo} />
      {after ? (
        <ThemeText tiny center style={styles.text}>
          {after}
        </ThemeText>
      ) : null}
    </TouchableOpacity>
  );
}

interface ShipmentPriceRowProps extends EstimatedShippingRowProps {
  countryId?: string | null;
}

function ShipmentPriceRow({ countryId, ...shipping }: ShipmentPriceRowProps) {
  const { shipmentPrice, center } = shipping;
  const navigation = useNavigation();
  const isMember = useSelector(isBmPlusSubscribedSelector);
  if (!shipmentPrice && !isMember) return null;
  const isGermany = countryId === 'DE' && !!shipmentPrice;
  return (
    <>
      {isGermany && <DeliveryInfoLink navigation={navigation} />}
      {!isGermany && !isMember && (
        <View style={[styles.row, center && styles.centerRow]}>
          <EstimatedShippingRow {...shipping} />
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
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 5 },
  centerRow: { justifyContent: 'center' },
  area: { minHeight: 44, justifyContent: 'center' },
  plusNote: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  text: { fontStyle: 'italic' },
  logo: { width: 96, height: 14 },
});
