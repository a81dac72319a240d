import { localPush } from '../localPush';
import { onShellEvent, shellModule } from '../shellModule';
import type { SupportChat } from './types';

export type * from './types';

const MODULE = 'ZendeskNativeModule';

export const supportChat = {
  onNotification: (callback) => onShellEvent(MODULE, 'LiveChatNotification', callback),
  showNotification(title, text) {
    const shell = shellModule<{ showNotification(title: string, text: string): void }>(MODULE);
    if (shell) shell.showNotification(title, text);
    else localPush.show({ title, message: text }).catch(() => {});
  },
} satisfies SupportChat;
