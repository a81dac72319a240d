import type { ScrollViewProps } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';

/** Scrolls a form so that the focused input stays well above the keyboard. */
export const KeyboardAwareScrollContainer = (props: ScrollViewProps) => (
  <KeyboardAwareScrollView bottomOffset={150} {...props} />
);
