import { useState } from 'react';
import {
  type StyleProp,
  TouchableWithoutFeedback,
  type TouchableWithoutFeedbackProps,
  type ViewStyle,
} from 'react-native';
import Animated from 'react-native-reanimated';

export interface ScaleOnPressProps extends TouchableWithoutFeedbackProps {
  /** Of the wrapper that shrinks. */
  containerStyle?: StyleProp<ViewStyle>;
}

export function ScaleOnPress({ containerStyle, children, ...touchable }: ScaleOnPressProps) {
  const [isPressed, setIsPressed] = useState(false);
  return (
    <TouchableWithoutFeedback
      {...touchable}
      onPressIn={() => setIsPressed(true)}
      onPressOut={() => setIsPressed(false)}
    >
      <Animated.View
        style={[
          containerStyle,
          { transitionProperty: 'transform', transitionDuration: 200 },
          { transform: [{ scale: isPressed ? 0.95 : 1 }] },
        ]}
      >
        {children}
      </Animated.View>
    </TouchableWithoutFeedback>
  );
}
