/*
 * Draws the membership's logo in one of two sizes, with the caller's imageStyle applied last so
 * that it can override the measures below.
 */
import { Image, type ImageStyle, type StyleProp, View, type ViewStyle } from 'react-native';
import { ICONS } from '../../common/images/ICONS';

interface BMPlusLogoProps {
  isSmallLogo?: boolean;
  style?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
}

export const BMPlusLogo = ({ isSmallLogo = false, style, imageStyle }: BMPlusLogoProps) => (
  <View style={style}>
    <Image
      source={isSmallLogo ? ICONS.plusLogo : ICONS.plusLogoBig}
      role="img"
      accessibilityLabel="Brightmoor Plus"
      resizeMode="contain"
      style={[isSmallLogo ? small : big, imageStyle]}
    />
  </View>
);

/**
 * The small logo has a fixed width; the big one sets a height and a bottom margin of 16, which a
 * caller must reset where it is unwanted.
 */
const small = { width: 124, height: 18 };
const big = { height: 27, marginBottom: 16 };
