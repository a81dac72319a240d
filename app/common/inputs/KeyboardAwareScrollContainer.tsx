import type { Ref } from 'react';
import type { ScrollViewInstance, ScrollViewProps } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';

type Props = Omit<ScrollViewProps, 'ref'> & { ref?: Ref<ScrollViewInstance> };

/** Scrolls a form so that the focused input stays well above the keyboard. */
export const KeyboardAwareScrollContainer = ({ ref, ...props }: Props) => (
  // Its own handle has all of a scroll view's.
  <KeyboardAwareScrollView ref={ref as Ref<never>} bottomOffset={150} {...props} />
);
