export interface SignInViewProps {
  /** Where signing in begins. Read once, when the view appears. */
  address: string;
  /** Of the link that opens the window again, where there is one. */
  label: string;
  /** Each page that the customer comes to; in a window of its own, only the one that ends it. */
  onNavigate(address: string): void;
  /** What a page says, once it is loaded. Windows of their own keep that to themselves. */
  onText(text: string): void;
  onClose(): void;
}
