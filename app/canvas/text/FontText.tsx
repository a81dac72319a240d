import { Platform, Text, type TextProps } from 'react-native';
import { colors } from '../../common/theme/colors';
import { isFontSupported } from './fontSettings';
import { getDeviceFontName, useDeviceFont } from './useDeviceFont';

const APP_FONT = 'VeltraSans-Regular';

/** A browser fetches typefaces when they are needed, which may fail; a phone has them all. */
const toStyle = (name: string) => (Platform.OS === 'web' ? `${name}, ${APP_FONT}` : name);

export interface FontTextProps extends TextProps {
  fontFamily?: string;
}

/** Text in one of the designs' typefaces; nothing in one that the app doesn't have. */
export function FontText({ fontFamily = APP_FONT, style, ...props }: FontTextProps) {
  const isReady = useDeviceFont(fontFamily);
  if (!isFontSupported(fontFamily) && fontFamily !== APP_FONT) return null;
  return (
    <Text
      {...props}
      style={[
        { color: colors.fontPrimary },
        style,
        { fontFamily: toStyle(getDeviceFontName(fontFamily)) },
        !isReady && { opacity: 0 },
      ]}
    />
  );
}
