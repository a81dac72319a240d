import { useCallback, useMemo, useState } from 'react';
import type { VirtualRow } from './VirtualRows';

const NONE: ReadonlyMap<string, number> = new Map();

/**
 * `VirtualRows` for rows whose height only their content tells. Each comes with a guess, and tells its
 * real height once it is drawn, which is before it comes into view.
 */
export function useMeasuredRows<Row extends VirtualRow>(guessed: readonly Row[]) {
  const [heights, setHeights] = useState(NONE);

  const measure = useCallback((key: string, height: number) => {
    // Under another screen a browser's list has no height.
    if (height === 0) return;
    setHeights((before) =>
      before.get(key) === height ? before : new Map(before).set(key, height),
    );
  }, []);

  const rows = useMemo(
    () => guessed.map((row) => ({ ...row, height: heights.get(row.key) ?? row.height })),
    [guessed, heights],
  );
  return { rows, measure };
}
