import type { ReactNode } from 'react';

export interface CellPressableProps {
  /** Set, the cell is one that can be chosen. */
  isChecked?: boolean;
  testID?: string;
  accessibilityLabel?: string;
  /** Milliseconds. */
  delayLongPress: number;
  onPressIn?: () => void;
  onPress?: () => void;
  onLongPress?: () => void;
  children?: ReactNode;
}
