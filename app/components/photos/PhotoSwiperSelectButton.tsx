/*
 * Draws a checkbox whose icon, background and wording all follow `isSelected`. It keeps no state
 * of its own: a press calls `onPress`, and the tick changes once the parent passes a new value.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';

interface PhotoSwiperSelectButtonProps {
  /**
   * Left out, it counts as unchecked.
   */
  isSelected?: boolean;
  onPress?: () => void;
}

export const PhotoSwiperSelectButton = ({
  isSelected = false,
  onPress,
}: PhotoSwiperSelectButtonProps) => (
  <Pressable role="checkbox" aria-checked={isSelected} onPress={onPress} style={styles.row}>
    <View style={[styles.icon, isSelected && styles.selected]}>
      <MaterialCommunityIcon
        name={isSelected ? 'checkbox-marked-circle' : 'checkbox-blank-circle-outline'}
        size={24}
        color={colors.primary}
      />
    </View>
    <ThemeText base white>
      {tr(`photo_preview_modal.select_button.${isSelected ? 'checked' : 'unchecked'}`)}
    </ThemeText>
  </Pressable>
);

/**
 * A radius of 12 is half the 24 of the icon, which makes the white fill behind a checked icon a
 * circle.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 11 },
  icon: { borderRadius: 12 },
  selected: { backgroundColor: colors.white },
});
