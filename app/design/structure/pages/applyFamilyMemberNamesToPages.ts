import type { PageRecord } from '../record/DesignStructure';
import { getFamilyMemberNameFields, getTextFrames } from '../record/frames';
import { mapChanged, withFields } from '../record/records';

/** Writes the family's names into the columns of a planner. A column without a name gets a blank. */
export const applyFamilyMemberNamesToPages = (pages: PageRecord[], names: readonly string[]) =>
  mapChanged(pages, (page) => {
    const frames = getTextFrames(page);
    const fields = getFamilyMemberNameFields(frames);
    if (fields.length === 0) return page;
    const frameTextMap = mapChanged(page.frameTextMap, (text, index) => {
      const place = fields.indexOf(frames[index]?.name ?? '');
      return place < 0 ? text : withFields(text, { content: names[place] || ' ' });
    });
    return withFields(page, { frameTextMap });
  });
