import type { DesignStructure, PageRecord, TextFrameSettings } from '../record/DesignStructure';
import { replaceAt, withFields } from '../record/records';

type Index = number | string | null | undefined;

/** Lays changes over the settings of a page's text, which are the customer's own from then on. */
export function updatePageFrameText<P extends PageRecord | null | undefined>(
  page: P,
  textFrameIndex: Index,
  diff: Partial<TextFrameSettings>,
): P {
  const index = Number(textFrameIndex ?? -1);
  const settings = page?.frameTextMap?.[index];
  if (!page || !settings || !diff || typeof diff !== 'object') return page;
  const changed = withFields(settings, { ...diff, defaultSettings: false });
  return withFields<PageRecord>(page, {
    frameTextMap: replaceAt(page.frameTextMap, index, changed),
  }) as P;
}

export function updateDesignFrameText(
  design: DesignStructure,
  pageNumber: Index,
  textFrameIndex: Index,
  diff: Partial<TextFrameSettings>,
): DesignStructure {
  const index = Number(pageNumber ?? -1);
  const page = design?.pages?.[index];
  if (!page) return design;
  const changed = updatePageFrameText(page, textFrameIndex, diff);
  return withFields(design, { pages: replaceAt(design.pages, index, changed) });
}
