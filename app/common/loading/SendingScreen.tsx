import { useFormReturn } from '../useFocusReturn';
import { LoadingScreen } from './LoadingScreen';

/** In place of a form while the shop reads it. Whoever gets it back goes on where they were. */
export function SendingScreen() {
  useFormReturn();
  return <LoadingScreen />;
}
