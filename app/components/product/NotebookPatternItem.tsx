/*
 * Draws one notebook pattern as a round radio button with its translated name below. The pattern's
 * code leads to both the picture and the name, while selection is left to the parent.
 */
import { Image, StyleSheet, View } from 'react-native';
import { namesOf } from '../../common/namesOf';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import type { TextKey } from '../../translations/en-XX';
import { getNotebookPatternImage } from './getNotebookPatternImage';

export interface NotebookPatternItemProps {
  pattern: string;
  selected: boolean;
  onPress: () => void;
  testID?: string;
  accessibilityLabel?: string;
}

export function NotebookPatternItem({
  pattern,
  selected,
  onPress,
  testID,
  accessibilityLabel,
}: NotebookPatternItemProps) {
  // When there is no picture for the pattern, the circle stays empty but can still be chosen by
  // its name.
  const picture = getNotebookPatternImage(pattern);
  // A pattern 'dots' would look up 'notebookPattern.dots'. The cast bypasses the key check, so
  // each new pattern needs its own translation.
  const name = tr(`notebookPattern.${pattern}` as TextKey);
  return (
    <TouchableOpacity
      role="radio"
      aria-checked={selected}
      onPress={() => onPress()}
      {...namesOf(testID, accessibilityLabel ?? name)}
      style={styles.item}
    >
      <View style={[styles.circle, selected && styles.selected]}>
        {picture ? <Image source={picture} style={styles.picture} resizeMode="contain" /> : null}
      </View>
      <ThemeText tiny center color={colors.fontPrimaryLight3} style={styles.name}>
        {name}
      </ThemeText>
    </TouchableOpacity>
  );
}

/**
 * The circle has a white border of 3 from the start, so selecting changes only its colour and the
 * picture doesn't move.
 */
const styles = StyleSheet.create({
  item: { alignItems: 'center', marginLeft: 10 },
  circle: {
    width: 60,
    height: 60,
    padding: 2,
    borderWidth: 3,
    borderColor: colors.white,
    borderRadius: 30,
    alignItems: 'center',
    justifyContent: 'center',
  },
  selected: { borderColor: colors.selectedBorder },
  picture: { width: 36, height: 36 },
  name: { width: 76, marginTop: 5 },
});
