import type { PageRecord } from '../record/DesignStructure';
import { getFilledInnerPages } from '../record/photoIdentity';

/** How many printed pages of a book have something on them: a spread of a layflat book is two. */
export function countFilledInnerPages(pages: readonly (PageRecord | null)[] | null | undefined) {
  if (!Array.isArray(pages)) return 0;
  const isInSpreads = pages.some((page) => Object.keys(page?.groups ?? {}).length > 0);
  return getFilledInnerPages(pages).length * (isInSpreads ? 2 : 1);
}
