/*
 * Lays out a preview picture beside the title, subtitle and price of a design. The picture's size
 * comes from `useFittedSize`, which also receives the load event. The price part needs both a
 * price and a currency, and its second half depends on the country: Germany gets a starred price
 * and a link about delivery, other countries a VAT note and the estimated shipping.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { useHalf } from '../../common/inputs/useHalf';
import { Price } from '../../common/price/Price';
import { VatNote } from '../../common/price/VatNote';
import { commonStyles } from '../../common/theme/commonStyles';
import { ThemeText } from '../../common/theme/ThemeText';
import { wholeWords } from '../../common/wholeWords';
import type { PriceRow } from '../../products/PriceList';
import { DeliveryInfoLink } from '../DeliveryInfoLink';
import { EstimatedShippingRow, type ShipmentPrice } from './EstimatedShippingRow';
import { useFittedSize } from './useFittedSize';

/**
 * The bound given to `useFittedSize` for the preview, in layout units.
 */
const PREVIEW_SIZE = 150;

export interface DesignSummaryProps {
  previewUri?: string | null;
  title: string;
  subtitle?: string | null;
  /**
   * `pi` is shown as the price and `p` as the discounted one.
   */
  price?: Pick<PriceRow, 'pi' | 'p'> | null;
  currency?: string | null;
  countryId?: string | null;
  /**
   * Used outside Germany only. If it is null the row inside renders nothing, though the view
   * around it keeps its top margin.
   */
  shipmentPrice?: ShipmentPrice | null;
  /** The customer leaves for the page about delivery. */
  onClose: () => void;
}

/** What is being bought: a small picture, its name and its price. */
export function DesignSummary({
  previewUri,
  title,
  subtitle,
  price,
  currency,
  countryId,
  shipmentPrice,
  onClose,
}: DesignSummaryProps) {
  const navigation = useNavigation();
  // The same `size` goes to the shadowed frame and to the image, so that the shadow follows the
  // picture's edges. Both must change together, and `onLoad` must stay on the image, as the hook
  // learns of the load through it.
  const { size, onLoad } = useFittedSize(previewUri, PREVIEW_SIZE);
  // Sizes the text column; as the row wraps, the column moves below the picture when both don't
  // fit side by side.
  const halfOfRow = useHalf();
  // An unknown country counts as not Germany, so it gets the VAT note and the shipping row.
  const isGermany = countryId === 'DE';
  return (
    <View style={styles.row}>
      <View style={[size, commonStyles.shadowAround]}>
        <PreloadableImage
          source={previewUri ? { uri: previewUri } : null}
          style={size}
          resizeMode="contain"
          onLoad={onLoad}
        />
      </View>
      <View style={[halfOfRow, wholeWords]}>
        <ThemeText h6 bold>
          {title}
        </ThemeText>
        <ThemeText small style={styles.subtitle}>
          {subtitle}
        </ThemeText>
        {price && currency ? (
          <>
            <View style={styles.price}>
              <Price
                price={price.pi}
                discountPrice={price.p}
                currency={currency}
                hidePrefix
                showStar={isGermany}
                size="small"
              />
              {isGermany ? null : <VatNote countryId={countryId} />}
            </View>
            {isGermany ? (
              <DeliveryInfoLink navigation={navigation} onLinkPress={onClose} />
            ) : (
              <View style={styles.shipping}>
                <EstimatedShippingRow shipmentPrice={shipmentPrice} currency={currency} />
              </View>
            )}
          </>
        ) : null}
      </View>
    </View>
  );
}

/**
 * `flex-end` lines up the lower edges of picture and text when they share a line, whatever the
 * height of the picture.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-end',
    gap: 10,
    marginBottom: 15,
    paddingHorizontal: 20,
  },
  subtitle: { marginBottom: 15 },
  price: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 5 },
  shipping: { marginTop: 10 },
});
