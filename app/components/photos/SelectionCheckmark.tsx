/*
 * Draws a ring in the bottom right corner of its parent and, when selected, fills it white and
 * puts a check icon inside. It holds no state and lets touches through to what lies beneath.
 */
import { StyleSheet, View } from 'react-native';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { colors } from '../../common/theme/colors';

export const SelectionCheckmark = ({ selected }: { selected: boolean }) => (
  <View style={[styles.ring, selected && styles.selected]}>
    {selected && (
      <MaterialCommunityIcon
        name="check-circle"
        size={22}
        color={colors.selectedBorder}
        style={styles.icon}
      />
    )}
  </View>
);

/**
 * The radius of 11 is half the side of 22, which makes the square a circle.
 */
const styles = StyleSheet.create({
  ring: {
    position: 'absolute',
    right: 5,
    bottom: 5,
    width: 22,
    height: 22,
    borderWidth: 2,
    borderColor: colors.white,
    borderRadius: 11,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
    // A white ring alone is lost on snow and sky.
    boxShadow: '0 0 3px rgba(0, 0, 0, 0.45)',
  },
  selected: { backgroundColor: colors.white },
  icon: { lineHeight: 22 },
});
