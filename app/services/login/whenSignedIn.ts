import { getState } from '../../runtime';
import { startAppListening } from '../../state/listeners';
import type { RootState } from '../../state/types';

const isSignedIn = ({ user, guest }: RootState) =>
  !!(user.user.customerId || guest.user.customerId);

/** Until the first guest is registered, the shop refuses everything that belongs to somebody. */
export const whenSignedIn = () =>
  new Promise<void>((resolve) => {
    if (isSignedIn(getState())) {
      resolve();
      return;
    }
    startAppListening({
      predicate: (_action, state) => isSignedIn(state),
      effect: (_action, { unsubscribe }) => {
        unsubscribe();
        resolve();
      },
    });
  });
