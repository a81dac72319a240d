/*
 * Shows one coloured message and has it announced, errors with more urgency than the rest. With no
 * text it draws an empty view, to which style, testID and label are not applied.
 */
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { Announcement } from '../Announcement';
import { namesOf } from '../namesOf';
import { ThemeText } from '../theme/ThemeText';
import { messageBannerStyles } from './messageBannerStyles';

export interface MessageBannerProps {
  error?: string;
  success?: string;
  info?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
  accessibilityLabel?: string;
}

/** Shows the first of its texts that there is, until the screen clears it. */
export function MessageBanner({
  error = '',
  success = '',
  info = '',
  style,
  textStyle,
  testID,
  accessibilityLabel,
}: MessageBannerProps) {
  // An empty string counts as no text. The order has to match that of the words below, or a text
  // would appear in another kind's colours: with success and info both set, success gives both.
  const kind = error ? 'error' : success ? 'success' : info ? 'info' : null;
  if (!kind) return <View />;
  return (
    <Announcement
      words={error || success || info}
      isError={kind === 'error'}
      {...namesOf(testID, accessibilityLabel)}
      style={[messageBannerStyles[kind], style]}
    >
      <ThemeText tiny bold center white style={textStyle}>
        {error || success || info}
      </ThemeText>
    </Announcement>
  );
}
