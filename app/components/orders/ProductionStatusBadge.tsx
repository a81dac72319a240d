/*
 * Draws a production status as a small coloured pill that is as wide as its text. Without
 * `onPress` the Pressable is disabled and has no button role, so it is a mere label to screen
 * readers.
 */
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { namesOf } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useLetterScale } from '../../common/useLetterScale';
import { tr } from '../../localisation/tr';
import type { TextKey } from '../../translations/en-XX';

const BACKGROUNDS = {
  blue: colors.darkerBlue,
  gray: colors.fontPrimaryLight3,
  orange: colors.tertiary90,
  red: colors.alertRed,
};

interface ProductionStatusBadgeProps {
  /** A key of the texts below "production_status". */
  status?: string | null;
  color?: keyof typeof BACKGROUNDS;
  upperCase?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export function ProductionStatusBadge({
  status,
  color = 'blue',
  upperCase = false,
  onPress,
  style,
  testID,
}: ProductionStatusBadgeProps) {
  // The text's greatest width grows with the letters: at a scale of 1.2 it is 150 instead of 125.
  const letterScale = useLetterScale();
  // The key is put together at run time, so the cast hides from the compiler a status that has no
  // text.
  const text = status && tr(`production_status.${status}` as TextKey);
  // A null, absent or empty status ends here, with no empty pill.
  if (!text) return null;
  return (
    <Pressable
      disabled={!onPress}
      onPress={onPress}
      accessibilityRole={onPress ? 'button' : undefined}
      style={[styles.badge, { backgroundColor: BACKGROUNDS[color] }, style]}
      {...namesOf(testID)}
    >
      <ThemeText tiny bold center white style={{ maxWidth: 125 * letterScale }}>
        {upperCase ? text.toUpperCase() : text}
      </ThemeText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  badge: { borderRadius: 12, paddingHorizontal: 10, paddingVertical: 4, alignSelf: 'flex-start' },
});
