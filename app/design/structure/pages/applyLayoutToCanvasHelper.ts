import type {
  DesignFormat,
  DesignStructure,
  PageLayout,
  PageRecord,
} from '../record/DesignStructure';
import { withFields } from '../record/records';
import { applyLayoutToPageHelper } from './applyLayout';

/**
 * Templates of single pages come without a format, and their page counts as a cover, which would leave
 * frames without a place for a photo.
 */
function asCanvas(design: DesignStructure, page: PageRecord): DesignStructure {
  const { format } = page;
  const formatObject = { ...format, cover_page: format, inner_page: format };
  return {
    ...design,
    format: { formatName: null, formatObject } as unknown as DesignFormat,
    pages: design.pages.map((other) => (other === page ? { ...page, type: 'canvas' } : other)),
  };
}

/** The shop centres a text in its frame: a document of spreads can't say otherwise. */
const centreTexts = ({ frameTextMap, ...page }: PageRecord): PageRecord => ({
  ...page,
  frameTextMap: frameTextMap.map((text) => ({ ...text, verticalAlignment: 'center' })),
});

/** Lays a page out anew, but it stays the same page: its id, its size, its boxes at the shop. */
export function applyLayoutToCanvasHelper(
  design: DesignStructure,
  pageIndex: number,
  layout: PageLayout,
): PageRecord[] {
  const page = design.pages[pageIndex];
  if (!page) return design.pages;
  const formatted = design.format ? design : asCanvas(design, page);
  return applyLayoutToPageHelper(formatted, pageIndex, layout).map((next, index) => {
    const { type, uuid, format, groups } = design.pages[index]!;
    const isLaidOut = next !== design.pages[index];
    return withFields(isLaidOut && groups ? centreTexts(next) : next, {
      type,
      uuid,
      format,
      groups,
    });
  });
}
