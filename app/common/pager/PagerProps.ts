import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { tr } from '../../localisation/tr';

export interface PagerProps {
  index: number;
  /** The customer went to another page, by finger, mouse or arrow key. */
  onChange: (index: number) => void;
  /** Of a long row only the pages around the one in view need to be there: which is the first? */
  first?: number;
  /** How many pages the whole row has. */
  count?: number;
  /** The page in view stays, whatever the fingers do: it may have been enlarged. */
  isLocked?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The share of its width by which a page must have moved to give way to the next. */
export const ENOUGH = 0.1;

/** "2 of 17" */
export const nameOfPlace = (index: number, count: number) =>
  tr('common.place_of', { place: index + 1, count });

/** The row as a stop of the keyboard, unless there is nowhere to go. */
export const asStop = (index: number, count: number) =>
  count > 1
    ? ({ role: 'group', 'aria-label': nameOfPlace(index, count), tabIndex: 0 } as const)
    : undefined;

/** The page to which a key leads. */
export function pageAfterKey(key: string, index: number, last: number) {
  const step = { ArrowRight: 1, ArrowLeft: -1 }[key] ?? 0;
  return Math.min(Math.max(index + step, 0), last);
}
