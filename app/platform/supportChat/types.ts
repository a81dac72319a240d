export interface LiveChatNotification {
  agentName: string;
}

/** Messages of the shop's support agents while their chat is not in sight. */
export interface SupportChat {
  /** Returns what stops it. */
  onNotification(callback: (notification: LiveChatNotification) => void): () => void;
  showNotification(title: string, text: string): void;
}
