/*
 * Shows and announces, in the same translated words, that a voucher was added. When it appears and
 * goes is up to the parent.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Announcement } from '../../common/Announcement';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';

export const VoucherAddedNotice = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <Announcement words={tr('select_design.voucher_added')} style={[styles.notice, style]}>
    <ThemeText small white>
      {tr('select_design.voucher_added')}
    </ThemeText>
  </Announcement>
);

/**
 * Floats over the screen and lets touches through to what lies beneath. It sets no position
 * itself: the caller's style comes later in the array and can add one.
 */
const styles = StyleSheet.create({
  notice: {
    position: 'absolute',
    height: 28,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: 14,
    backgroundColor: colors.lowTransparentGrey,
    pointerEvents: 'none',
  },
});
