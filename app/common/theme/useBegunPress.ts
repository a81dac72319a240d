import type { TouchableOpacityProps } from 'react-native';

type Press = Pick<
  TouchableOpacityProps,
  'disabled' | 'onPress' | 'onPressIn' | 'onPressOut' | 'delayPressIn'
>;

export type BegunPress = (button: Pick<Press, 'disabled' | 'onPress'>) => Press;

/** On phones a press that has begun counts by itself. */
export const useBegunPress: BegunPress = (button) => button;
