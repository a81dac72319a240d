import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';
import { Platform, Vibration } from 'react-native';
import type { Haptics } from './types';

export type * from './types';

const VIBRATION = 30;

export const haptics = {
  impactLight() {
    if (Platform.OS === 'ios') impactAsync(ImpactFeedbackStyle.Light).catch(() => {});
    else Vibration.vibrate(VIBRATION);
  },
} satisfies Haptics;
