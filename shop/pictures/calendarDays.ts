import { findDesign } from '../catalogue/designs/designs.ts';
import { drawOptions } from '../catalogue/getPublicDesign.ts';
import { writeStaticElements } from '../catalogue/shortKeyStructure.ts';
import type { DesignRow } from '../designs/designs.ts';
import type { Page } from '../designs/showPhotos.ts';

/** A saved calendar with what is printed on it and nobody edits: its days, as they were where it was made. */
export function withDays(structure: unknown, design: DesignRow, origin: string): unknown {
  const calendar = findDesign(design.encPublicDesignId ?? '')?.calendar;
  if (!calendar) return structure;
  const { calendarStartDate, locale = 'en-XX' } = JSON.parse(design.details);
  const pages = { ...(structure as Record<string, Page>) };
  const drawn = calendar(drawOptions(locale, calendarStartDate));
  for (const { pageNr, elements } of writeStaticElements(drawn, origin, locale)) {
    const page = pages[pageNr - 1];
    if (page) pages[pageNr - 1] = { ...page, elements: { ...page.elements, ...elements } };
  }
  return pages;
}
