/** The browser tabs in which the same app runs, with the same stored state and secrets. */
export interface OtherTabs<Message> {
  tell(message: Message): void;
  /** Hears what the others tell, in the order in which each of them told it. */
  listen(callback: (message: Message) => void): void;
}
