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
  /** Returns what stops it. */
  onNotification(callback: (notification: LiveChatNotification) => void): () => void {
    if (getShell()) return onShellEvent(MODULE, 'LiveChatNotification', callback);
    listeners.add(callback);
    return () => listeners.delete(callback);
  },
  /** What the chat's page said while it was out of sight; the shell has ears of its own. */
  hearPage(message: string) {
    const agentName = readAgentName(message);
    if (agentName) for (const listener of listeners) listener({ agentName });
  },
  /** Answers whether the phone shows it: customers may have forbidden that. */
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
