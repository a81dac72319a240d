import { useState } from 'react';

type FinishId = number | string;

/** The one that most like, else the first beside none; nothing where there is no choice. */
export const preselectFinish = (
  offered: readonly FinishId[] | null | undefined,
  preferred: number,
): FinishId | undefined =>
  offered && offered.length > 1
    ? (offered.find((id) => Number(id) === preferred) ?? offered[1])
    : undefined;

/**
 * A finish that the customer sees on the card, but that is not the design's before they tap it or go on
 * with it: the card lies in the basket by now, and each save may change what it costs.
 */
export function useOfferedFinish(preselected: FinishId | undefined, keep: (id: FinishId) => void) {
  const [shown, setShown] = useState(preselected);
  return {
    shown,
    choose(id: FinishId) {
      setShown(id);
      keep(id);
    },
    take() {
      if (shown !== undefined) keep(shown);
    },
  };
}
