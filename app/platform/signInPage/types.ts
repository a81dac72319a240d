/** Pages of outside services on which a customer signs in and allows the app to read photos. */
export interface SignInPage {
  /**
   * Shows the page in a window of its own. Resolves with the address at which the service sent the
   * customer back, or with null when the customer closed the window; rejects when none could open.
   */
  show(address: string): Promise<string | null>;
}
