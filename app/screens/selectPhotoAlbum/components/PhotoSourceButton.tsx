/*
 * Draws one photo source as a pressable row with an icon and a translated label. While it is
 * disabled, a spinner stands in the label's place and presses do nothing.
 */
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  Pressable,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { Spinner } from '../../../common/loading/Spinner';
import { namesOf } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { tr } from '../../../localisation/tr';
import type { TextKey } from '../../../translations/en-XX';

interface PhotoSourceButtonProps {
  image: ImageSourcePropType;
  textKey: TextKey;
  /**
   * Goes through namesOf onto the row; tests press the source by this name.
   */
  testID: string;
  action: () => void;
  /** It is getting ready. */
  disabled?: boolean;
  /**
   * Applied after the built-in icon style, so it can override its size and margins.
   */
  iconStyle?: StyleProp<ImageStyle>;
  /**
   * Comes last, so a background given here also hides the pressed colour.
   */
  style?: StyleProp<ViewStyle>;
}

export const PhotoSourceButton = ({
  image,
  textKey,
  testID,
  action,
  disabled = false,
  iconStyle,
  style,
}: PhotoSourceButtonProps) => (
  <Pressable
    role="button"
    {...namesOf(testID)}
    disabled={disabled}
    onPress={action}
    style={({ pressed }) => [styles.row, pressed && styles.pressed, style]}
  >
    <Image source={image} resizeMode="contain" style={[styles.icon, iconStyle]} />
    {disabled ? (
      <Spinner color="gray" />
    ) : (
      <ThemeText bold style={styles.label}>
        {tr(textKey)}
      </ThemeText>
    )}
  </Pressable>
);

/**
 * The fixed height keeps the row from changing size when the label gives way to the spinner.
 */
const styles = StyleSheet.create({
  row: {
    height: 64,
    marginTop: 10,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 2,
    backgroundColor: colors.white,
    boxShadow: '0 1px 3px rgba(0, 56, 74, 0.08)',
  },
  pressed: { backgroundColor: colors.grayf7 },
  icon: { width: 45, height: 45, marginHorizontal: 15 },
  label: { fontSize: 16 },
});
