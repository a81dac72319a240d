import type { AppSettings } from './types';

export type * from './types';

/** A page cannot open the browser's settings. */
export const appSettings = { open: async () => false } satisfies AppSettings;
