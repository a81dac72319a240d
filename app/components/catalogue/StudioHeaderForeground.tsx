import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '../../common/theme/colors';
import { textStyles } from '../../common/theme/textStyles';
import { useInsets } from '../../common/useInsets';
import { BackArrow } from './BackArrow';

/** Of the picture above the studio's pages. */
export const STUDIO_HEADER_HEIGHT = 410;

interface StudioHeaderForegroundProps {
  title: string;
  /** The picture ends in black instead of running into the page. */
  isDark?: boolean;
}

/** The way back and the title, over a picture. */
export function StudioHeaderForeground({ title, isDark = false }: StudioHeaderForegroundProps) {
  const { top } = useInsets();
  return (
    <View style={[styles.foreground, { paddingTop: top }]}>
      <BackArrow color={colors.white} />
      <LinearGradient
        colors={isDark ? ['transparent', 'black'] : ['#F2F2F200', colors.grayf2]}
        style={styles.gradient}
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
  gradient: { width: '100%', aspectRatio: 2.62, justifyContent: 'flex-end', padding: 20 },
  title: { textAlign: 'center' },
  light: { color: colors.grayf2 },
});
