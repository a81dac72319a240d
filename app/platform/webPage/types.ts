import type { StyleProp, ViewStyle } from 'react-native';

/** A page of the web inside a screen. */
export interface WebPageProps {
  uri: string;
  /** What it is, for those who can't see it. */
  label: string;
  style?: StyleProp<ViewStyle>;
}
