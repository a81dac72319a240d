import { useMemo, useRef, useState } from 'react';
import { SECOND } from '../../../helpers/timeUnits';

const PAUSE = 5 * SECOND;

export interface SourceGuard {
  /** False while another choice is on its way; else the way is taken, for a while at most. */
  onChooseCheckState(): boolean;
  release(): void;
}

/** Lets one choice of a source through at a time. */
export function useSourceGuard() {
  const [isProcessing, setIsProcessing] = useState(false);
  const isBusy = useRef(false);
  const guard = useMemo((): SourceGuard => {
    const set = (value: boolean) => {
      isBusy.current = value;
      setIsProcessing(value);
    };
    return {
      onChooseCheckState() {
        if (isBusy.current) return false;
        set(true);
        setTimeout(() => set(false), PAUSE);
        return true;
      },
      release: () => set(false),
    };
  }, []);
  return { isProcessing, guard };
}
