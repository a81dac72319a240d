import { tr } from '../../localisation/tr';
import { supportChat } from '../../platform/supportChat';
import {
  setIsFullScreenChatVisible,
  setToastParams,
  type ToastParams,
} from '../../state/globalTemporary';
import type { AppDispatch, AppThunk } from '../../state/types';

const DURATION = 8000;

let notice: ToastParams | undefined;

/** Opens the chat that goes on in its bubble; what said that there is something new is read. */
export const showChat = (): AppThunk => (dispatch, getState) => {
  if (notice && getState().globalTemporary.toastParams === notice) dispatch(setToastParams(null));
  dispatch(setIsFullScreenChatVisible(true));
};

/** Tells customers of a support agent's answer while the chat is not in sight. */
export const listenToLiveChatNotifications = (dispatch: AppDispatch) =>
  supportChat.onNotification(async ({ agentName }) => {
    const text = tr('my_account.live_chat_push_message_content', { agentName });
    const title = tr('my_account.live_chat_push_message_title');
    if (await supportChat.showNotification(title, text)) return;
    notice = {
      text,
      type: 'info',
      duration: DURATION,
      actionText: tr('common.view'),
      onPress: () => dispatch(showChat()),
    };
    dispatch(setToastParams(notice));
  });
