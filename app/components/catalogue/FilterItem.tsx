/*
 * Draws one choice of a filter as a touchable box holding a picture, an icon or a word, with an
 * optional title underneath. The choice itself lives with the parent: a press only calls
 * `onPress`, and the new state comes back through `isSelected`. Whether `text` is given decides
 * the layout of both the touchable and the box, while selection and disabling are laid over the
 * base styles afterwards.
 */
import { Image, StyleSheet, View } from 'react-native';
import { MaterialIcon, type MaterialIconName } from '../../common/icons/MaterialIcon';
import { namesOf } from '../../common/namesOf';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { longestWordOf } from '../../common/text/widthOf';
import { colors } from '../../common/theme/colors';
import { commonStyles } from '../../common/theme/commonStyles';
import { FONT_SIZES } from '../../common/theme/FONT_SIZES';
import { ThemeText } from '../../common/theme/ThemeText';
import { useLetterScale } from '../../common/useLetterScale';
import { filterStyles } from './filterStyles';

export interface FilterItemProps {
  /** Below the box. */
  title?: string;
  /** One of these three stands in the box. */
  image?: string;
  /**
   * The three contents aren't exclusive in code: each one that is given is drawn, so a caller
   * should pass just one.
   */
  icon?: MaterialIconName;
  /**
   * Besides being drawn, a non-empty word turns the fixed 60 by 60 box into one that grows with
   * its content, in a tile at least 95 wide.
   */
  text?: string;
  onPress: () => void;
  /**
   * Blocks presses, and fades the box and the title to half opacity.
   */
  isDisabled?: boolean;
  isSelected?: boolean;
  /** A radio button where only one of them can be chosen. */
  role?: 'checkbox' | 'radio';
  testID?: string;
  accessibilityLabel?: string;
}

/** One choice among others, as a boxed picture, icon or word. */
export function FilterItem({
  title,
  image,
  icon,
  text,
  onPress,
  isDisabled = false,
  isSelected = false,
  role = 'checkbox',
  testID,
  accessibilityLabel,
}: FilterItemProps) {
  // Needed for the title's minimum width, which keeps its longest word unbroken when letters are
  // enlarged. Were that word 6 letter heights long, the tiny size 10 and the scale 1.5, the
  // minimum would be 90 and override the title's width of 76.
  const letterScale = useLetterScale();
  return (
    <TouchableOpacity
      role={role}
      aria-checked={isSelected}
      disabled={isDisabled}
      onPress={onPress}
      {...namesOf(testID, accessibilityLabel)}
      style={text ? styles.textTile : undefined}
    >
      <View style={text ? undefined : styles.column}>
        <View
          style={[
            styles.box,
            text ? styles.textBox : null,
            isSelected && [filterStyles.selectedFilter, commonStyles.shadowSmallLight],
            isDisabled && styles.faded,
          ]}
        >
          {image ? (
            <Image source={{ uri: image }} style={styles.image} resizeMode="contain" />
          ) : null}
          {icon ? <MaterialIcon name={icon} size={32} color={colors.fontPrimaryLight2} /> : null}
          {text ? (
            <ThemeText small center>
              {text}
            </ThemeText>
          ) : null}
        </View>
        {title ? (
          <ThemeText
            tiny
            center
            testID={`filterText${title}`}
            color={colors.fontPrimaryLight3}
            style={[
              styles.title,
              { minWidth: longestWordOf(title) * FONT_SIZES.tiny * letterScale },
              isDisabled && styles.faded,
            ]}
          >
            {title}
          </ThemeText>
        ) : null}
      </View>
    </TouchableOpacity>
  );
}

/**
 * Later entries win in a style array, so `textBox` can undo the fixed size of `box`. The title is
 * 76 wide but has margins of -8 on both sides, so it takes up just 60, the width of the box above
 * it.
 */
const styles = StyleSheet.create({
  textTile: { minWidth: 95 },
  column: { minWidth: 60, alignItems: 'center' },
  box: {
    width: 60,
    height: 60,
    borderWidth: 1,
    borderColor: colors.grayD6,
    alignItems: 'center',
    justifyContent: 'center',
  },
  textBox: { width: 'auto', height: 'auto', minWidth: 60, minHeight: 60, padding: 10 },
  image: { width: '100%', height: '100%' },
  title: { width: 76, marginTop: 4, marginHorizontal: -8 },
  faded: { opacity: 0.5 },
});
