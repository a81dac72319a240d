/*
 * Draws the tappable banner for a category's voucher, with its title, expiry date and code in
 * capitals. The outer view is rendered without a voucher too, so the parent gets a layout for the
 * empty header as well. A tap only calls back. The busy state comes from outside: it dims the
 * banner and sets aria-busy, but doesn't disable the press here.
 */
import { memo } from 'react';
import { type LayoutRectangle, StyleSheet, View } from 'react-native';
import { TouchableOpacity } from '../../../common/TouchableOpacity';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { tr } from '../../../localisation/tr';
import type { CategoryReference } from '../../../products/AppLanding';

interface CategoryVoucherHeaderProps {
  voucher: CategoryReference['voucher'];
  /**
   * Runs after mounting and again when the layout changes, for instance when a voucher arrives or
   * its title wraps.
   */
  measureHeaderView: (layout: LayoutRectangle) => void;
  onHeaderPress: () => void;
  /** The code is on its way to the basket. */
  isBusy: boolean;
}

/**
 * memo compares props shallowly, so both callbacks must keep their identity for a render to be
 * skipped.
 */
export const CategoryVoucherHeader = memo(
  ({ voucher, measureHeaderView, onHeaderPress, isBusy }: CategoryVoucherHeaderProps) => (
    <View onLayout={({ nativeEvent }) => measureHeaderView(nativeEvent.layout)}>
      {voucher ? (
        <TouchableOpacity
          role="button"
          aria-busy={isBusy}
          onPress={onHeaderPress}
          testID="select_design.voucher"
          style={[styles.voucher, isBusy && styles.busy]}
        >
          <ThemeText bold center>
            {voucher.title}
          </ThemeText>
          <View style={styles.row}>
            <ThemeText small center>
              {tr('select_design.voucher_expire', { date: voucher.expirationDate })}
            </ThemeText>
            <ThemeText small bold underline color={colors.darkerBlue}>
              {voucher.code.toUpperCase()}
            </ThemeText>
          </View>
        </TouchableOpacity>
      ) : null}
    </View>
  ),
);

const styles = StyleSheet.create({
  voucher: { minHeight: 44, paddingHorizontal: 16, paddingVertical: 12, alignItems: 'center' },
  busy: { opacity: 0.5 },
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 4 },
});
