import type { Exif } from './types';

/** Browsers turn a photo before they measure it. */
export const exif = { getOrientedSize: async () => undefined } satisfies Exif;
