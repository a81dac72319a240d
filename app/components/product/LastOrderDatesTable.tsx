/*
 * Fetches the last order dates of a product for the current country and lists them, one row per
 * way of delivery, inside a titled panel. Rows whose date has passed turn red and say that the
 * order won't arrive in time. The studio flag switches the panel, texts and icons from green to
 * grey and black. The panel is exported as well, so that other notices can share its look.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { ICONS } from '../../common/images/ICONS';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { getCountry } from '../../localisation/locale';
import { tr } from '../../localisation/tr';
import {
  isDateBeforeDay,
  type LastOrderDateEntry,
  lastOrderDateProductRequest,
} from '../../services/lastOrderDates/lastOrderDates';
import { useShopAnswer } from '../useShopAnswer';

interface LastOrderDatesBoxProps {
  fromStudioSelection?: boolean;
  children: ReactNode;
}

/**
 * The flag is optional, and leaving it out gives the green look.
 */
export const LastOrderDatesBox = ({ fromStudioSelection, children }: LastOrderDatesBoxProps) => (
  <View style={[styles.box, fromStudioSelection && styles.grey]}>
    <ThemeText small bold color={fromStudioSelection ? colors.black30 : colors.green2}>
      {tr('shipping_information_title')}
    </ThemeText>
    {children}
  </View>
);

/**
 * The country is part of the key as well as of the request, so an answer for one country isn't
 * taken for another's.
 */
const useLastOrderDatesForProduct = (productId: number) => {
  const country = getCountry();
  return useShopAnswer(`${productId}-${country}`, () =>
    lastOrderDateProductRequest(productId, country),
  );
};

interface LastOrderDatesTableProps {
  productId: number;
  fromStudioSelection?: boolean;
}

/**
 * A passed date comes first and gives the red icon even in the studio's black look.
 */
function iconOf(isExpress: boolean, hasPassed: boolean, isBlack: boolean) {
  if (hasPassed) return isExpress ? ICONS.expressIconRed : ICONS.standardIconRed;
  if (isBlack) return isExpress ? ICONS.expressIconBlack : ICONS.standardIconBlack;
  return isExpress ? ICONS.expressIcon : ICONS.standardIcon;
}

/** Until when to order, by the way of delivery. */
export function LastOrderDatesTable({
  productId,
  fromStudioSelection = false,
}: LastOrderDatesTableProps) {
  const { result } = useLastOrderDatesForProduct(productId);
  // Covers both an answer that isn't there and an empty list, so no panel with headings alone
  // appears.
  if (!result?.dates?.length) return null;
  const color = fromStudioSelection ? colors.black30 : colors.green2;

  const renderDate = (entry: LastOrderDateEntry, index: number) => {
    // Compared with the present moment at each render; nothing here renders again when a deadline
    // passes.
    const hasPassed = isDateBeforeDay(entry.lastOrderDateTimestamp, new Date());
    // Any type other than 'express' is shown as standard shipping.
    const isExpress = entry.type === 'express';
    // Red wins over the panel's colour, for the label and the date alike.
    const rowColor = hasPassed ? colors.red1 : color;
    return (
      <View key={index} style={styles.row}>
        <View style={styles.method}>
          <Image source={iconOf(isExpress, hasPassed, fromStudioSelection)} />
          <ThemeText tiny color={rowColor} style={styles.label}>
            {tr(isExpress ? 'express_shipping' : 'standard_shipping')}
          </ThemeText>
        </View>
        <ThemeText tiny color={rowColor} style={styles.date}>
          {hasPassed ? tr('not_arrive_before_christmas') : entry.lastOrderDate}
        </ThemeText>
      </View>
    );
  };

  // The headings use the same column styles as the rows, which keeps them lined up.
  return (
    <LastOrderDatesBox fromStudioSelection={fromStudioSelection}>
      <View style={styles.row}>
        <ThemeText tiny bold color={color} style={styles.method}>
          {tr('shipping_method').toUpperCase()}
        </ThemeText>
        <ThemeText tiny bold color={color} style={styles.date}>
          {tr('order_by').toUpperCase()}
        </ThemeText>
      </View>
      {result.dates.map(renderDate)}
    </LastOrderDatesBox>
  );
}

/**
 * The columns share the width 1.5 to 1 after the gap of 8: of 258, the method gets 150 and the
 * date 100.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 8 },
  method: { flex: 1.5, flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { flex: 1 },
  date: { flex: 1 },
  box: { padding: 12, borderRadius: 4, gap: 4, backgroundColor: colors.lightGreen2 },
  grey: { backgroundColor: colors.greyE6 },
});
