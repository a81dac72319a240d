/** Links that the system hands to the app, and links that the app hands to the system. */
export interface Links {
  getLaunchLink(): Promise<string | null>;
  /** Links that arrive while the app runs. Returns what stops it. */
  onLink(callback: (link: string) => void): () => void;
  canOpen(link: string): Promise<boolean>;
  /** The app's own links come back through `onLink`. */
  open(link: string): Promise<void>;
  /** Shows a web page outside of the app, also where the app knows such links itself. */
  openPage(address: string): Promise<void>;
  /** Tells the iOS shell to hand over the links that it held back during the start. */
  handleDeeplinks(): void;
}
