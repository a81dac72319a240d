/*
 * Draws a pill with a text and a small arrow, which together form one button. The arrow sits on
 * the upper edge and points up when arrowBellow is set; otherwise it hangs from the lower edge and
 * points down.
 */
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from './theme/colors';
import { ThemeText } from './theme/ThemeText';

interface HintBubbleProps {
  hintText: string;
  /** It stands below what it points at. */
  arrowBellow?: boolean;
  /** Places it. */
  styleWrapper?: StyleProp<ViewStyle>;
  onPress?: () => void;
}

/** A short hint, pointing at what it is about. */
export const HintBubble = ({ hintText, arrowBellow, styleWrapper, onPress }: HintBubbleProps) => (
  <Pressable role="button" onPress={onPress} style={[styles.bubble, styleWrapper]}>
    <View style={styles.pill}>
      <ThemeText center color={colors.white} style={styles.text}>
        {hintText}
      </ThemeText>
    </View>
    <View style={[styles.arrow, arrowBellow ? styles.up : styles.down]} />
  </Pressable>
);

/**
 * Both the height and the full width of the arrow. Its box has no size: two transparent side
 * borders of 2.5 cut the coloured border of 5 into a triangle. The same 5 as a negative offset
 * puts it just outside the bubble's edge, so the two must change together.
 */
const ARROW = 5;

const styles = StyleSheet.create({
  bubble: { alignSelf: 'center', alignItems: 'center' },
  pill: {
    marginHorizontal: 20,
    borderRadius: 25,
    paddingVertical: 7,
    paddingHorizontal: 16,
    backgroundColor: colors.primaryBlue,
  },
  text: { fontSize: 14 },
  arrow: {
    position: 'absolute',
    width: 0,
    height: 0,
    borderLeftWidth: ARROW / 2,
    borderRightWidth: ARROW / 2,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
  up: { top: -ARROW, borderBottomWidth: ARROW, borderBottomColor: colors.primaryBlue },
  down: { bottom: -ARROW, borderTopWidth: ARROW, borderTopColor: colors.primaryBlue },
});
