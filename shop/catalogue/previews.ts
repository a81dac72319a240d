import type { Design } from './designs/designs.ts';

/** Pages are numbered from 1. The app builds the same addresses for itself. */
export const previewAddress = (
  origin: string,
  design: Design,
  view: string,
  locale: string,
  page = 1,
): string => `${origin}/do/${design.id}/${view}-p${page}-${locale}`;
