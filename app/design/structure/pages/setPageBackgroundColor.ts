import type { PageRecord } from '../record/DesignStructure';
import { hasFullLayout } from '../record/frames';
import { mapChanged, withFields } from '../record/records';
import { BLACK_COLOR, WHITE_COLOR } from '../record/textDefaults';

const CONTRASTS: { [color: string]: string } = {
  [WHITE_COLOR]: BLACK_COLOR,
  [BLACK_COLOR]: WHITE_COLOR,
};

/** Colours the page, and the texts that would vanish on it. Over a full photo they stay as is. */
export function setPageBackgroundColor(page: PageRecord, backgroundColor?: string | null) {
  if (!page || !backgroundColor) return page;
  const contrast = CONTRASTS[backgroundColor];
  const frameTextMap =
    contrast && page.frameTextMap && !hasFullLayout(page)
      ? mapChanged(page.frameTextMap, (settings) =>
          settings?.color === backgroundColor ? { ...settings, color: contrast } : settings,
        )
      : page.frameTextMap;
  return withFields(page, { backgroundColor, frameTextMap });
}
