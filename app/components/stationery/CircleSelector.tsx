/*
 * Draws options side by side in a horizontal scroller and reports a tap by the option's value. It
 * keeps no choice of its own: the ring, the bold name and the checked state follow selectedValue,
 * so a tap shows nothing until the parent passes the new value back.
 */
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { namesOf } from '../../common/namesOf';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useLetterScale } from '../../common/useLetterScale';
import { toAbsoluteUrl } from '../../helpers/toAbsoluteUrl';

interface CircleOption {
  /**
   * Serves as the React key and as the end of the test id, so two options in one row must not
   * share it.
   */
  value: number;
  name: string;
  thumbnailUrl?: string | null;
}

export interface CircleSelectorProps {
  options: CircleOption[];
  /**
   * Where it is left out or matches no option, none is marked.
   */
  selectedValue?: number;
  onSelect?: (value: number) => void;
  disabled?: boolean;
  /** Begins the options' test ids. */
  type?: string;
  /** What is chosen here. */
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

/** A row of round pictures, one of which is chosen. */
export const CircleSelector = ({
  options,
  selectedValue,
  onSelect,
  disabled = false,
  type = '',
  accessibilityLabel,
  style,
}: CircleSelectorProps) => {
  // Names get more room with the letter scale: 1.5 lets an option be 135 wide instead of 90.
  const maxWidth = 90 * useLetterScale();
  return (
    <ScrollView
      horizontal
      bounces={false}
      showsHorizontalScrollIndicator={false}
      role="radiogroup"
      {...namesOf('circle.options', accessibilityLabel)}
      style={[styles.list, style]}
      contentContainerStyle={styles.row}
    >
      {options.map(({ value, name, thumbnailUrl }) => {
        const isSelected = value === selectedValue;
        return (
          <TouchableOpacity
            key={value}
            role="radio"
            aria-checked={isSelected}
            disabled={disabled}
            {...namesOf(`${type}_option.${value}`, name)}
            onPress={() => onSelect?.(value)}
            style={[styles.option, { maxWidth }, disabled && styles.disabled]}
          >
            <View style={[styles.ring, isSelected && styles.selectedRing]}>
              <PreloadableImage
                source={thumbnailUrl ? { uri: toAbsoluteUrl(thumbnailUrl) } : null}
                style={styles.picture}
              />
            </View>
            <ThemeText
              tiny
              center
              bold={isSelected}
              color={isSelected ? colors.darkerBlue : colors.fontPrimaryLight3}
            >
              {name}
            </ThemeText>
          </TouchableOpacity>
        );
      })}
    </ScrollView>
  );
};

/**
 * row grows to the full width, so a few options stand centred and many scroll. ring has a
 * transparent border from the start, so choosing an option colours it without moving the picture:
 * 60 less two borders of 2 leaves 56, and a picture of 48 has a gap of 4 around it.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 0, flexShrink: 0 },
  row: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: 10 },
  option: { minWidth: 70, marginHorizontal: 5, alignItems: 'center' },
  disabled: { opacity: 0.5 },
  ring: {
    width: 60,
    height: 60,
    marginBottom: 5,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 30,
    borderColor: 'transparent',
  },
  selectedRing: { borderColor: colors.primaryBlue },
  picture: {
    width: 48,
    height: 48,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 24,
    borderColor: colors.grey97,
  },
});
