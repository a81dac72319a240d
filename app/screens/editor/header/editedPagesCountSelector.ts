import { isWallCalendarProductTypeId } from '../../../design/formats/shortKey/calendarPages';
import { pagesCountSelector, productTypeIdSelector } from '../../../state/designStructureSelectors';
import type { RootState } from '../../../state/types';

/** A wall calendar's last page is its back, which is printed as it is. */
export const editedPagesCountSelector = (state: RootState) =>
  pagesCountSelector(state) - (isWallCalendarProductTypeId(productTypeIdSelector(state)) ? 1 : 0);
