import { countInnerPages } from '../../design/structure/pages/countInnerPages';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { trCount } from '../../localisation/trCount';
import { MIN_PAGES_AMOUNT } from '../../products/pageCounts';

/** What a book that is too short to be ordered lacks; nothing for the others. */
export function describeMissingPages(pages: readonly PageRecord[] | null | undefined) {
  const actualPagesCount = countInnerPages(pages);
  if (actualPagesCount >= MIN_PAGES_AMOUNT) return undefined;
  const counts = { actualPagesCount, minimalPagesCount: MIN_PAGES_AMOUNT };
  return trCount('book_summary.not_enough_pages_warning.message', actualPagesCount, counts);
}
