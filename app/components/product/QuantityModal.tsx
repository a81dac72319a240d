/*
 * Lists the quantities of a product over the whole screen and marks the one that is selected. The
 * selection belongs to the owner: a tap on a row reports its quantity at once, and the mark moves
 * when the owner passes the new value back. The close button, the tick in the header and the
 * delivery link all make the same close request, so closing neither confirms nor undoes a choice.
 */
import { useNavigation } from '@react-navigation/native';
import { FlatList, StyleSheet, View } from 'react-native';
import { NavBarButton } from '../../common/header/NavBarButton';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { Modal } from '../../common/modals/Modal';
import { CloseButton } from '../../common/theme/CloseButton';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { getCountry } from '../../localisation/locale';
import { tr } from '../../localisation/tr';
import type { PriceRow } from '../../products/PriceList';
import { filterStyles } from '../catalogue/filterStyles';
import { DeliveryInfoLink } from '../DeliveryInfoLink';
import { getQuantityButtonLabel } from './getQuantityButtonLabel';
import { QuantityOptionRow } from './QuantityOptionRow';

export interface QuantityModalProps {
  visible: boolean;
  onRequestClose: () => void;
  /**
   * Shown in the order given. The quantity q of a row is its key in the list, so it must not occur
   * twice.
   */
  quantities: readonly PriceRow[];
  /**
   * Compared strictly with each q, so null or a quantity that isn't on offer leaves every row
   * unchecked.
   */
  selectedQuantity?: number | null;
  /**
   * Choosing doesn't close the modal by itself; an owner that wants this has to set visible to
   * false.
   */
  onSelect: (quantity: number) => void;
  currency?: string | null;
}

/** How many: each quantity with its price, and with the price of one. */
export function QuantityModal({
  visible,
  onRequestClose,
  quantities,
  selectedQuantity,
  onSelect,
  currency,
}: QuantityModalProps) {
  const navigation = useNavigation();
  const { top, bottom } = useInsets();
  // Switches two things together: the star beside the prices and the delivery link below the list.
  const isGermany = getCountry() === 'DE';
  // The selection isn't part of the list's data, so extraData is what makes FlatList draw its rows
  // again when only the selection changes. The bottom padding is the larger of 20 and the inset:
  // an inset of 34 gives 34, and none gives 20.
  return (
    <Modal
      visible={visible}
      animationType="slide"
      onRequestClose={onRequestClose}
      aria-label={tr('common.quantity')}
    >
      <View style={[styles.page, { paddingTop: top }]}>
        <View style={filterStyles.headerRow}>
          <View style={filterStyles.headerSide}>
            <CloseButton onPress={onRequestClose} style={styles.close} />
          </View>
          <ThemeText base bold role="heading" style={filterStyles.headerTitle}>
            {tr('common.quantity')}
          </ThemeText>
          <View style={[filterStyles.headerSide, styles.right]}>
            <NavBarButton
              accessibilityLabel={tr('common.confirm')}
              onPress={onRequestClose}
              iconMaterial={
                <MaterialIcon name="check" size={24} color={colors.fontPrimaryLight2} />
              }
            />
          </View>
        </View>
        <FlatList
          data={quantities}
          extraData={selectedQuantity}
          keyExtractor={({ q }) => String(q)}
          bounces={false}
          contentContainerStyle={[styles.list, { paddingBottom: Math.max(20, bottom) }]}
          renderItem={({ item: { q, pi, p, ipi, ip } }) => (
            <QuantityOptionRow
              label={getQuantityButtonLabel(q)}
              itemName={tr('price.item')}
              checked={q === selectedQuantity}
              priceInitial={pi}
              priceDiscounted={p}
              pricePerCard={ipi}
              pricePerCardDiscounted={ip}
              currency={currency}
              showPriceStar={isGermany}
              onPress={() => onSelect(q)}
              testID={`quantity.${q}`}
            />
          )}
          ListFooterComponent={
            isGermany ? (
              <DeliveryInfoLink navigation={navigation} onLinkPress={onRequestClose} />
            ) : undefined
          }
        />
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  close: { alignSelf: 'flex-start', marginLeft: -16 },
  right: { alignItems: 'flex-end' },
  list: { padding: 16 },
});
