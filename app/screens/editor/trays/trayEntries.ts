import type { BottomTrayEntry } from './BottomTrayEntry';

/** All that the bar can offer, in its order. Two entries may share a key: the first one counts. */
export const trayEntries: readonly BottomTrayEntry[] = [];
