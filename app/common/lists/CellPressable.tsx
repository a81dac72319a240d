import { Pressable } from 'react-native';
import type { CellPressableProps } from './CellPressableProps';

/** A cell of a long list that can be pressed, and pressed for longer. */
export const CellPressable = ({ isChecked, ...props }: CellPressableProps) => (
  <Pressable
    {...props}
    role={isChecked === undefined ? 'button' : 'checkbox'}
    aria-checked={isChecked}
  />
);
