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
  if (changed === settings) return page;
  // A size or colour that the customer chooses counts, also when it is one that the page once gave the text.
  const adapted = changed.adapted && {
    ...changed.adapted,
    ...(changed.fontSize !== settings.fontSize && { fontSize: undefined }),
    ...(changed.color !== settings.color && { color: undefined }),
  };
  const frameTextMap = replaceAt(page.frameTextMap, index, withFields(changed, { adapted }));
  return { ...page, frameTextMap };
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
