import type { ReactNode } from 'react';

export interface PagerProps {
  /** The page in view. */
  index: number;
  /** The customer went to another page, by finger, mouse or arrow key. */
  onChange: (index: number) => void;
  children: ReactNode;
}

/** The share of its width by which a page must have moved to give way to the next. */
export const ENOUGH = 0.1;

/** The page to which a key leads. */
export function pageAfterKey(key: string, index: number, last: number) {
  const step = { ArrowRight: 1, ArrowLeft: -1 }[key] ?? 0;
  return Math.min(Math.max(index + step, 0), last);
}
