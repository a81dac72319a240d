import { tr } from '../../localisation/tr';
import { supportChat } from '../../platform/supportChat';

/** Tells customers of a support agent's answer while the chat is not in sight. */
export const listenToLiveChatNotifications = () =>
  supportChat.onNotification(({ agentName }) =>
    supportChat.showNotification(
      tr('my_account.live_chat_push_message_title'),
      tr('my_account.live_chat_push_message_content', { agentName }),
    ),
  );
