import { mendUnitsOnPage } from './birthPoster/mendUnits';
import { countShownPages } from './formats/shortKey/calendarPages';
import { mendBook } from './mendBook';
import { mendPrint } from './mendPrint';
import { isPhotoFrameEmpty } from './structure/issues/frameIssues';
import type { DesignStructure, PageRecord } from './structure/record/DesignStructure';
import { getImageFrames, getTextFrames } from './structure/record/frames';
import { getDesignProductTypeId } from './structure/record/getDesignProductTypeId';

type Design = Pick<DesignStructure, 'pages'> & Partial<DesignStructure>;

/** Photos got onto the back of wall calendars, which no screen shows. */
function emptyBack(page: PageRecord): PageRecord {
  if (!getImageFrames(page).some((_frame, index) => !isPhotoFrameEmpty(page, index))) return page;
  return {
    ...page,
    images: [],
    frameImageMap: [],
    layout: { ...page.layout, frames: getTextFrames(page) },
  };
}

/**
 * Designs that the app saved in a way that nobody wanted are right when they are opened, and before they
 * are paid for. A sound one stays the same record.
 */
export function mendDesign<D extends Design>(stored: D): D {
  const design = mendBook(mendPrint(stored));
  const { pages } = design;
  const back = countShownPages(pages.length, getDesignProductTypeId(design));
  const mended = pages.map((page, index) =>
    mendUnitsOnPage(index === back ? emptyBack(page) : page),
  );
  return mended.every((page, index) => page === pages[index])
    ? design
    : { ...design, pages: mended };
}
