import type { StyleProp, ViewStyle } from 'react-native';

export interface ReCaptchaViewProps {
  /** As the service knows the shop. */
  siteKey: string;
  /** The shop's page on which the check counts as made. */
  url: string;
  /** What the customer is about to do. */
  action?: string;
  /** Gets the token that tells the shop how human this looks: once for each view that is shown. */
  onExecute: (token: string) => void;
  containerStyle?: StyleProp<ViewStyle>;
}
