import { NavigationService } from '../../navigation/NavigationService';
import { setIsChatOpened, setIsFullScreenChatVisible } from '../../state/globalTemporary';
import { liveChatSelector } from '../../state/liveChat';
import type { AppThunk } from '../../state/types';

/** Opens the chat that the customer's country has; where there is none, nothing happens. */
export const launchLiveChat = (): AppThunk => (dispatch, getState) => {
  const { enabled, webLiveChatEnabled } = liveChatSelector(getState());
  const { email, customerId } = getState().user.user;
  if (webLiveChatEnabled) NavigationService.navigate('LiveChat');
  else if (!enabled) return;
  // Social logins hand over no name.
  else if (email && customerId) {
    dispatch(setIsFullScreenChatVisible(true));
    dispatch(setIsChatOpened(true));
  } else {
    const redirect = { routeName: 'Support', params: { navigateToLiveChat: true } } as const;
    NavigationService.navigate('Login', { redirect });
  }
};
