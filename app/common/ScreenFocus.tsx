import type { ReactNode } from 'react';

/** Phones do it by themselves. */
export const ScreenFocus = ({ children }: { children: ReactNode }) => children;
