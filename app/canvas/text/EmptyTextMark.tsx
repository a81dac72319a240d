/*
 * Fills its parent and centres a letter T in it, letting touches through to what lies beneath. The
 * letter appears once useDeviceFont reports the typeface as ready; until then the frame is empty.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '../../common/theme/colors';
import { useDeviceFont } from './useDeviceFont';

const FONT = 'PlayfairDisplay-Regular';

/** Stands in a text's frame while there is no text. */
export function EmptyTextMark() {
  const isReady = useDeviceFont(FONT);
  return <View style={styles.frame}>{isReady && <Text style={styles.mark}>T</Text>}</View>;
}

const styles = StyleSheet.create({
  frame: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  mark: { fontFamily: FONT, fontSize: 18, lineHeight: 20, color: colors.fontPrimaryLight3 },
});
