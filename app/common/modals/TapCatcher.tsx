import { View, type ViewProps } from 'react-native';

interface TapCatcherProps extends ViewProps {
  /** Without it the tap only ends here, and nothing around hears of it. */
  onTap?: () => void;
}

/** Takes taps beside the controls in it. Unlike a button it is nothing to the keyboard. */
export const TapCatcher = ({ onTap, ...view }: TapCatcherProps) => (
  <View {...view} onStartShouldSetResponder={() => true} onResponderRelease={() => onTap?.()} />
);
