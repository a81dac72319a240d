import { type ReactNode, useDeferredValue } from 'react';

/**
 * What takes long to draw. The screen around it answers the tap that opened it, and this follows at
 * once, drawn in pieces between which further taps are heard.
 */
export const Later = ({ children }: { children: ReactNode }) =>
  useDeferredValue(true, false) ? children : null;
