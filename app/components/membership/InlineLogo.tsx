import { Image, type ImageStyle, type StyleProp } from 'react-native';
import { ICONS } from '../../common/images/ICONS';

/** The membership's logo as a word of a text. */
export const InlineLogo = ({ style }: { style?: StyleProp<ImageStyle> }) => (
  <Image
    source={ICONS.plusLogo}
    role="img"
    accessibilityLabel="Brightmoor Plus"
    resizeMode="contain"
    style={[{ width: 110, height: 16 }, style]}
  />
);
