import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { colors } from '../../common/theme/colors';
import { textStyles } from '../../common/theme/textStyles';
import { useInsets } from '../../common/useInsets';
import { BackArrow } from './BackArrow';

/** Of the picture above the studio's pages: what it leads to is in sight, also on a phone held sideways. */
export const useStudioHeaderHeight = () => Math.min(410, useWindowDimensions().height / 2);

interface StudioHeaderForegroundProps {
  title: string;
  /** The picture ends in black instead of running into the page. */
  isDark?: boolean;
}

/** The way back and the title, over a picture. */
export function StudioHeaderForeground({ title, isDark = false }: StudioHeaderForegroundProps) {
  const { top } = useInsets();
  const { width } = useWindowDimensions();
  const headerHeight = useStudioHeaderHeight();
  return (
    <View style={[styles.foreground, { paddingTop: top }]}>
      <BackArrow color={colors.white} />
      <LinearGradient
        colors={isDark ? ['transparent', 'black'] : ['#F2F2F200', colors.grayf2]}
        style={[styles.gradient, { height: Math.min(width / 2.62, 0.6 * headerHeight) }]}
      >
        <Text role="heading" style={[textStyles.headline, styles.title, isDark && styles.light]}>
          {title}
        </Text>
      </LinearGradient>
    </View>
  );
}

const styles = StyleSheet.create({
  foreground: { flex: 1, justifyContent: 'space-between' },
  gradient: { justifyContent: 'flex-end', padding: 20 },
  title: { textAlign: 'center' },
  light: { color: colors.grayf2 },
});
