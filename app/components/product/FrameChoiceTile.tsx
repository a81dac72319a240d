/*
 * Draws one frame as a square radio button, with its thumbnail or, failing that, its name as text.
 * It keeps no state: the parent says whether it is selected and learns of presses.
 */
import { StyleSheet } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { namesOf } from '../../common/namesOf';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import type { FrameChoice } from '../../products/frameChoices';

export interface FrameChoiceTileProps {
  item: FrameChoice;
  selected: boolean;
  onPress: () => void;
  testID?: string;
  /**
   * Falls back to the frame's name, so a tile that shows only a picture still has a spoken label.
   */
  accessibilityLabel?: string;
}

export const FrameChoiceTile = ({
  item: { id, thumbnailUrl, name },
  selected,
  onPress,
  testID,
  accessibilityLabel = name,
}: FrameChoiceTileProps) => (
  <TouchableOpacity
    role="radio"
    aria-checked={selected}
    onPress={() => onPress()}
    {...namesOf(testID, accessibilityLabel)}
    style={[styles.box, selected && styles.selected]}
  >
    {thumbnailUrl ? (
      <PreloadableImage
        source={{ uri: thumbnailUrl }}
        style={id === 0 ? styles.none : styles.picture}
        resizeMode="contain"
      />
    ) : (
      <ThemeText tiny center>
        {name}
      </ThemeText>
    )}
  </TouchableOpacity>
);

/**
 * The selected border is 2 wide, which leaves 60 - 2 × 2 = 56 inside, exactly the picture's size.
 * The entry with id 0 gets a smaller picture of 30.
 */
const styles = StyleSheet.create({
  box: {
    width: 60,
    height: 60,
    borderWidth: 1,
    borderColor: '#EEEEEE',
    alignItems: 'center',
    justifyContent: 'center',
  },
  selected: { borderWidth: 2, borderColor: colors.black },
  picture: { width: 56, height: 56 },
  none: { width: 30, height: 30 },
});
