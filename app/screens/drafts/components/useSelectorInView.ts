import { useIsFocused } from '@react-navigation/native';
import { useRef } from 'react';
import { useSelector } from '../../../state/hooks';
import type { RootState } from '../../../state/types';

/**
 * `useSelector` for what changes all the time while another screen is in front, such as a list of the
 * designs that are edited there. Meanwhile it selects nothing, and nothing is drawn.
 */
export function useSelectorInView<Selected>(selector: (state: RootState) => Selected): Selected {
  const isFocused = useIsFocused();
  const last = useRef<{ selected: Selected }>(undefined);
  return useSelector((state) => {
    if (isFocused || !last.current) last.current = { selected: selector(state) };
    return last.current.selected;
  });
}
