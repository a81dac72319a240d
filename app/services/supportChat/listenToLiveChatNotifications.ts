import { tr } from '../../localisation/tr';
import { supportChat } from '../../platform/supportChat';
import { setIsFullScreenChatVisible, setToastParams } from '../../state/globalTemporary';
import type { AppDispatch } from '../../state/types';

const DURATION = 8000;

/** Tells customers of a support agent's answer while the chat is not in sight. */
export const listenToLiveChatNotifications = (dispatch: AppDispatch) =>
  supportChat.onNotification(async ({ agentName }) => {
    const text = tr('my_account.live_chat_push_message_content', { agentName });
    const title = tr('my_account.live_chat_push_message_title');
    if (await supportChat.showNotification(title, text)) return;
    dispatch(
      setToastParams({
        text,
        type: 'info',
        duration: DURATION,
        actionText: tr('common.view'),
        onPress() {
          dispatch(setToastParams(null));
          dispatch(setIsFullScreenChatVisible(true));
        },
      }),
    );
  });
