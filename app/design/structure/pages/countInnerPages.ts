import { getInnerPages } from '../issues/getDesignIssues';
import type { PageRecord } from '../record/DesignStructure';

/** A book's pages between its covers, with those that wait for photos: a spread of a layflat book is two. */
export function countInnerPages(pages: readonly (PageRecord | null)[] | null | undefined) {
  if (!Array.isArray(pages)) return 0;
  const isInSpreads = pages.some((page) => Object.keys(page?.groups ?? {}).length > 0);
  return getInnerPages(pages).length * (isInSpreads ? 2 : 1);
}
