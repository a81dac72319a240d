/*
 * Draws the basket's own title bar, with the heading on the left and the help button on the right.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { useInsets } from '../../../common/useInsets';
import { HelpHeaderButton } from '../../../components/basket/HelpHeaderButton';
import { tr } from '../../../localisation/tr';

export function BasketTitleBar() {
  // The top inset becomes padding and not margin, so the bar's white background also fills the
  // strip behind the status bar.
  const { top } = useInsets();
  return (
    <View style={[styles.bar, { paddingTop: top }]}>
      <ThemeText h5 bold role="heading" aria-level={1} testID="basket.title" style={styles.title}>
        {tr('basket.title')}
      </ThemeText>
      <HelpHeaderButton />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 20,
    backgroundColor: colors.white,
  },
  title: { flex: 1, paddingVertical: 12, color: colors.fontPrimaryLight1 },
});
