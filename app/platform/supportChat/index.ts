import { localPush } from '../localPush';
import { onShellEvent, shellModule } from '../shellModule';
import { readAgentName } from './readAgentName';

export interface LiveChatNotification {
  agentName: string;
}

const MODULE = 'ZendeskNativeModule';

const getShell = () => shellModule<{ showNotification(title: string, text: string): void }>(MODULE);

const listeners = new Set<(notification: LiveChatNotification) => void>();

/** Messages of the shop's support agents while their chat is not in sight. */
export const supportChat = {
  /** Calls back for messages that arrive while the chat is hidden. Returns a function that unsubscribes. */
  onNotification(callback: (notification: LiveChatNotification) => void): () => void {
    if (getShell()) return onShellEvent(MODULE, 'LiveChatNotification', callback);
    listeners.add(callback);
    return () => listeners.delete(callback);
  },
  /** Reports an agent's message from the page of a hidden chat. Apps with a native chat don't need it. */
  hearPage(message: string) {
    const agentName = readAgentName(message);
    if (agentName) for (const listener of listeners) listener({ agentName });
  },
  /** Resolves with whether the notification is shown: the customer may not allow any. */
  async showNotification(title: string, text: string) {
    const shell = getShell();
    if (shell) {
      shell.showNotification(title, text);
      return true;
    }
    try {
      const { alert } = await localPush.checkPermissions();
      if (alert) await localPush.show({ title, message: text });
      return alert === true;
    } catch {
      return false;
    }
  },
};
