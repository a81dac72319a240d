import type { DesignStructure, PageLayout, PageRecord } from '../record/DesignStructure';
import { withFields } from '../record/records';
import { applyLayoutToPageHelper } from './applyLayout';

/** Lays a page out anew, but it stays the same page: its id, its size, its boxes at the shop. */
export const applyLayoutToCanvasHelper = (
  design: DesignStructure,
  pageIndex: number,
  layout: PageLayout,
): PageRecord[] =>
  applyLayoutToPageHelper(design, pageIndex, layout).map((page, index) => {
    const { uuid, format, groups } = design.pages[index]!;
    return withFields(page, { uuid, format, groups });
  });
