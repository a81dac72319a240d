/*
 * Tells in a small bar how many low resolution issues the pages have, and opens the warning when
 * pressed.
 */
import { Pressable, StyleSheet } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import { FontStyle } from '../../../common/designSystem/FontStyle';
import { MaterialCommunityIcon } from '../../../common/icons/MaterialCommunityIcon';
import { tr } from '../../../localisation/tr';
import { useLowDPIWarning } from '../../../services/design/useLowDPIWarning';
import { useEditor } from '../EditorContext';

export function LowDPIInfoBar() {
  const { showLowDPIWarning } = useEditor();
  // The count also picks the wording: 1 takes the single text, 3 the other one with the number
  // filled in. At 0 the bar is gone.
  const number = useLowDPIWarning().getTotalLowDPIPageIssues().length;
  if (number === 0) return null;
  return (
    <Pressable role="button" hitSlop={10} onPress={showLowDPIWarning} style={styles.bar}>
      <MaterialCommunityIcon name="alert-circle" size={17} color={colors.destructive50} />
      <BMText
        fontStyle={FontStyle.bodyMedium}
        fontWeight="regular"
        fontSize={14}
        color={colors.destructive90}
      >
        {number === 1
          ? tr('low_dpi_image.info_bar.single')
          : tr('low_dpi_image.info_bar.multiple', { number })}
      </BMText>
    </Pressable>
  );
}

/**
 * Starting at 36, it clears the price strip in the same layer, which is at least 30 high. The
 * hitSlop of 10 on each side makes the height of 24 at least 44 for the finger.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 36,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 24,
    paddingHorizontal: 10,
    borderRadius: 12,
    backgroundColor: colors.destructive10,
  },
});
