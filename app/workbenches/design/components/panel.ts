/*
 * Card style shared by the draft list and the open design.
 */
import type { ViewStyle } from 'react-native';

export const panel: ViewStyle = {
  padding: 16,
  gap: 12,
  borderRadius: 12,
  backgroundColor: 'white',
};
