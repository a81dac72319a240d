import { localPush } from '../localPush';
import { onShellEvent, shellModule } from '../shellModule';
import { readAgentName } from './readAgentName';
import type { LiveChatNotification, SupportChat } from './types';

export type * from './types';

const MODULE = 'ZendeskNativeModule';

const getShell = () => shellModule<{ showNotification(title: string, text: string): void }>(MODULE);

const listeners = new Set<(notification: LiveChatNotification) => void>();

export const supportChat = {
  onNotification(callback) {
    if (getShell()) return onShellEvent(MODULE, 'LiveChatNotification', callback);
    listeners.add(callback);
    return () => listeners.delete(callback);
  },
  hearPage(message) {
    const agentName = readAgentName(message);
    if (agentName) for (const listener of listeners) listener({ agentName });
  },
  async showNotification(title, text) {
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
} satisfies SupportChat;
