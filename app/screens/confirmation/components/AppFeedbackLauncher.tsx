import { Platform } from 'react-native';
import { useAnswer } from '../../../common/useAnswer';
import { localPush } from '../../../platform/localPush';
import { AppFeedbackGate } from './AppFeedbackGate';

/**
 * Asks customers what they think of the app. On iPhones only those who let it send notifications: they
 * know it well enough.
 */
export function AppFeedbackLauncher() {
  const isIos = Platform.OS === 'ios';
  const { result } = useAnswer(isIos ? 'permissions' : null, localPush.checkPermissions);
  return isIos && !result?.alert ? null : <AppFeedbackGate />;
}
