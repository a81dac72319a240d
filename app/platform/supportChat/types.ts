export interface LiveChatNotification {
  agentName: string;
}

/** Messages of the shop's support agents while their chat is not in sight. */
export interface SupportChat {
  /** Returns what stops it. */
  onNotification(callback: (notification: LiveChatNotification) => void): () => void;
  /** What the chat's page said while it was out of sight; the shell has ears of its own. */
  hearPage(message: string): void;
  /** Answers whether the phone shows it: customers may have forbidden that. */
  showNotification(title: string, text: string): Promise<boolean>;
}
