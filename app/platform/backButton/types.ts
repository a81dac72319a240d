export interface BackButton {
  /**
   * The phone's back button, or the browser's. The handler answers whether it dealt with the press;
   * if not, the system leaves the app. Returns what stops it.
   */
  onPress(handler: () => boolean): () => void;
}
