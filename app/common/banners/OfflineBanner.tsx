/*
 * Draws a one-line bar with a title on a grey-blue or green ground. Without `onPress` it is a
 * plain view with the role of a status message; with it the same bar becomes a button, and only
 * then is an icon drawn.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import {
  MaterialCommunityIcon,
  type MaterialCommunityIconName,
} from '../icons/MaterialCommunityIcon';
import { ThemeText } from '../theme/ThemeText';
import { useInsets } from '../useInsets';

export interface OfflineBannerProps {
  status?: 'info' | 'success';
  title: string;
  /** Shows only when the line can be pressed. */
  icon?: MaterialCommunityIconName | '';
  onPress?: (() => void) | null;
  isBelowHeader?: boolean;
}

export function OfflineBanner({
  status = 'info',
  title,
  icon = '',
  onPress = null,
  isBelowHeader = false,
}: OfflineBannerProps) {
  const { top } = useInsets();
  // Directly under the screen's top edge the bar moves down by the top inset, to stay clear of a
  // notch or status bar. Below a header it gets no margin.
  const style = [styles.line, styles[status], !isBelowHeader && { marginTop: top }];
  const text = (
    <ThemeText tiny bold center white>
      {title}
    </ThemeText>
  );
  if (!onPress) {
    return (
      <View role="status" style={style}>
        {text}
      </View>
    );
  }
  return (
    <TouchableOpacity role="button" onPress={() => onPress()} style={[style, styles.pressable]}>
      {text}
      {icon ? (
        <MaterialCommunityIcon name={icon} size={20} color="white" style={styles.icon} />
      ) : null}
    </TouchableOpacity>
  );
}

/**
 * The icon takes 20 + 7 = 27 points from the right edge, so the 34 of padding keeps the title off
 * it. The same padding on the left keeps the title centred.
 */
const styles = StyleSheet.create({
  line: { width: '100%', padding: 7 },
  info: { backgroundColor: '#638293' },
  success: { backgroundColor: '#77c81e' },
  pressable: { paddingHorizontal: 34 },
  icon: { position: 'absolute', top: 4, right: 7 },
});
