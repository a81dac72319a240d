/*
 * Draws a count in a small round badge that lies over its parent without taking room there, and
 * gives screen readers the count as a phrase from trCount.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '../common/theme/colors';
import { ThemeText } from '../common/theme/ThemeText';
import { trCount } from '../localisation/trCount';

interface TabBarBadgeProps {
  /**
   * Zero is drawn like other numbers, so a caller who wants no badge then must leave it out.
   */
  count: number;
  testID: string;
}

/** How many things wait behind a tab. */
export const TabBarBadge = ({ count, testID }: TabBarBadgeProps) => (
  <View
    style={styles.badge}
    testID={testID}
    accessibilityLabel={trCount('quantity.items', count, { count })}
  >
    <ThemeText tiny white style={styles.count}>
      {count}
    </ThemeText>
  </View>
);

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    zIndex: 1,
    top: -4,
    left: '55%',
    minWidth: 22,
    minHeight: 22,
    paddingHorizontal: 3,
    borderRadius: 22,
    borderWidth: 2,
    borderColor: 'white',
    backgroundColor: colors.primary,
    alignItems: 'center',
    justifyContent: 'center',
  },
  count: { lineHeight: 14 },
});
