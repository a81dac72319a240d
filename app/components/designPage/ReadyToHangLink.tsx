/*
 * A centred text link with a chevron, which hands its press to the caller; OptionModals places it
 * below the frames and uses it to move on to another modal.
 */
import { StyleSheet } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';

export const ReadyToHangLink = ({ onPress }: { onPress: () => void }) => (
  <TouchableOpacity onPress={onPress} style={styles.link} testID="ready_to_hang_link">
    <ThemeText tiny center color={colors.fontPrimaryLight3} style={styles.text}>
      {tr('ready_to_hang_link')}
    </ThemeText>
    <MaterialIcon name="chevron-right" size={20} color={colors.fontPrimaryLight3} />
  </TouchableOpacity>
);

/**
 * React Native doesn't shrink flex children by default, so without flexShrink a long translation
 * would push the chevron out of the row. The minimum height keeps the line easy to hit.
 */
const styles = StyleSheet.create({
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: 20,
  },
  text: { flexShrink: 1 },
});
