import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';
import { Platform, Vibration } from 'react-native';

const VIBRATION = 30;

export const haptics = {
  /** One light tap, as when a dragged thing reaches its target. */
  impactLight() {
    if (Platform.OS === 'ios') impactAsync(ImpactFeedbackStyle.Light).catch(() => {});
    else Vibration.vibrate(VIBRATION);
  },
};
