import { StyleSheet, View } from 'react-native';
import { namesOf } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import type { PriceRow } from '../../products/PriceList';
import { AddonPrice } from '../product/AddonPrice';

interface FramePriceProps {
  /** Of the chosen frame. */
  name?: string;
  price?: Pick<PriceRow, 'ip' | 'ipi'> | null;
}

/** The chosen frame, and what it adds to the price. Keeps its height when there is none. */
export function FramePrice({ name, price }: FramePriceProps) {
  return (
    <View style={styles.lines}>
      {name ? (
        <ThemeText tiny color={colors.grey89} {...namesOf(`frames_tray.selected_${name}`)}>
          {name}
        </ThemeText>
      ) : null}
      <View style={styles.price}>
        <AddonPrice price={price} testID="frame.price" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  lines: { alignItems: 'center', paddingBottom: 6, backgroundColor: colors.white },
  price: { minHeight: 22 },
});
