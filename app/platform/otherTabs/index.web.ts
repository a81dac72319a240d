import type { OtherTabs } from './types';

export type * from './types';

export function openOtherTabs<Message>(topic: string): OtherTabs<Message> {
  // Older browsers have none: there, a tab hears of the others at its next start.
  const channel = globalThis.BroadcastChannel && new BroadcastChannel(topic);
  return {
    tell: (message) => channel?.postMessage(message),
    listen(callback) {
      if (channel) channel.onmessage = ({ data }) => callback(data);
    },
  };
}
