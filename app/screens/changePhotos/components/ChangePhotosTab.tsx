/*
 * Draws one tab with its title in capitals and a count, such as "INCLUDED (4)". It holds no state:
 * the parent decides which tab is active.
 */
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';

interface ChangePhotosTabProps {
  title: string;
  count: number;
  isActive: boolean;
  onPress: () => void;
}

/**
 * The value for beside follows the window: a width of 390 gives 195 + 24 = 219. The hook is called
 * inside the markup, which is fine as long as it runs on every render.
 */
export const ChangePhotosTab = ({ title, count, isActive, onPress }: ChangePhotosTabProps) => (
  <Pressable role="tab" aria-selected={isActive} onPress={onPress} style={tabNavigatorStyles.tab}>
    <ThemeText
      center
      bold
      size={13}
      beside={useWindowDimensions().width / 2 + 24}
      color={isActive ? colors.fontPrimaryLight1 : colors.fontPrimaryLight6}
    >
      {`${title.toUpperCase()} (${count})`}
    </ThemeText>
    <View style={[tabNavigatorStyles.indicator, isActive && tabNavigatorStyles.active]} />
  </Pressable>
);

/**
 * The indicator is laid over the bottom edge and has no colour until active, so switching tabs
 * doesn't shift the text.
 */
const tabNavigatorStyles = StyleSheet.create({
  tab: { flex: 1, minHeight: 44, padding: 10, alignItems: 'center', justifyContent: 'center' },
  indicator: { position: 'absolute', bottom: 0, width: '60%', height: 2 },
  active: { backgroundColor: colors.primary },
});
