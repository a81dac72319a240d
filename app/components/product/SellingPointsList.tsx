/*
 * Renders a fixed column of translated selling points, each behind a small marker. One key does
 * three jobs per row: it is the React key, it goes to tr for the text, and it decides between the
 * filled circle and the check icon.
 */
import { StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';

/**
 * The order here is the order on screen. The literal types kept by "as const" let the compiler
 * reject a comparison with a key that is not in the list.
 */
const POINTS = [
  'usps_in_stock',
  'usps_quality_paper',
  'usps_satisfaction_guaranteed',
  'usps_delivery_time',
] as const;

export const SellingPointsList = () => (
  <View style={styles.list}>
    {POINTS.map((key) => (
      <View key={key} style={styles.row}>
        <View style={styles.marker}>
          {key === 'usps_in_stock' ? (
            <View style={styles.circle} />
          ) : (
            <MaterialIcon name="check" size={16} color={colors.guidelineColor} />
          )}
        </View>
        <ThemeText size={12} color={colors.grey2} style={styles.text}>
          {tr(key)}
        </ThemeText>
      </View>
    ))}
  </View>
);

/**
 * The marker column is as wide as the 16 point icon, so the 12 point circle is centred with 2 to
 * spare on each side and all texts start at the same edge.
 */
const styles = StyleSheet.create({
  list: { marginLeft: 18, gap: 5 },
  row: { flexDirection: 'row', alignItems: 'center' },
  marker: { width: 16, alignItems: 'center' },
  circle: { width: 12, height: 12, borderRadius: 6, backgroundColor: colors.guidelineColor },
  text: { flex: 1, marginLeft: 12 },
});
