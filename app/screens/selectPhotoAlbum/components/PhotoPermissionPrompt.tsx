/*
 * Explains how to allow photos, in the words and with the picture of the given platform, above a
 * button whose action the caller supplies. It has two layouts: with the picture it fills its
 * parent, and without it it is only as high as its content needs, which suits a place within a
 * scrolling page.
 */
import {
  Image,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { colors } from '../../../common/theme/colors';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { ThemeText } from '../../../common/theme/ThemeText';
import { tr } from '../../../localisation/tr';

export interface PhotoPermissionPromptProps {
  /**
   * Picks both the picture and the translation keys, so each platform needs a title and three
   * descriptions.
   */
  platform: 'ios' | 'android';
  onEnableButtonPress: () => void;
  /**
   * Drops the picture and also the stretching to full height.
   */
  isImageSectionHidden?: boolean;
  /** Replaces the button's place. */
  buttonStyle?: StyleProp<ViewStyle>;
  /** Replaces the look of the texts. */
  textStyle?: StyleProp<TextStyle>;
}

/**
 * The bundler needs literal paths in require, so both pictures are listed here and the platform
 * picks one by key.
 */
const PICTURES = {
  ios: require('../../../../image/ios-photos.png'),
  android: require('../../../../image/android-photos.png'),
};

/**
 * The two styles are defaults, not merged: a caller that passes one loses everything in the
 * built-in style, including the button's absolute position.
 */
export function PhotoPermissionPrompt({
  platform,
  onEnableButtonPress,
  isImageSectionHidden = false,
  buttonStyle = styles.button,
  textStyle = styles.text,
}: PhotoPermissionPromptProps) {
  return (
    <View style={[styles.prompt, !isImageSectionHidden && styles.full]}>
      {!isImageSectionHidden && (
        <View style={styles.pictureSection}>
          <Image source={PICTURES[platform]} resizeMode="contain" style={styles.picture} />
        </View>
      )}
      <View style={[styles.textSection, !isImageSectionHidden && styles.full]}>
        <ThemeText style={textStyle}>{tr(`photo_permission.${platform}.title`)}</ThemeText>
        <ThemeText style={textStyle}>{tr(`photo_permission.${platform}.description.1`)}</ThemeText>
        <ThemeText bold style={textStyle}>
          {tr(`photo_permission.${platform}.description.2`)}
        </ThemeText>
        <ThemeText style={textStyle}>{tr(`photo_permission.${platform}.description.3`)}</ThemeText>
      </View>
      <ThemeButton
        upperCase
        title={tr('photo_permission.enable_photos')}
        onPress={onEnableButtonPress}
        buttonStyle={buttonStyle}
      />
    </View>
  );
}

/**
 * The default button lies over the bottom edge of the prompt and takes no room in the layout.
 * Without the picture, the prompt is too low to leave space for it, so a caller there passes a
 * button style that keeps it in the flow.
 */
const styles = StyleSheet.create({
  prompt: { backgroundColor: colors.white },
  full: { flex: 1 },
  pictureSection: {
    flex: 1,
    padding: 20,
    paddingBottom: 30,
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  picture: { width: '50%', height: '60%' },
  textSection: { padding: 20, gap: 10 },
  text: { fontSize: 16.67, textAlign: 'center', color: colors.darkBlue },
  button: { position: 'absolute', right: 20, bottom: 20, left: 20 },
});
