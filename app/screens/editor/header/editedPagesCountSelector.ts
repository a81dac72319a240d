/*
 * Gives the number of pages to show, which countShownPages works out from the stored count and the
 * product type.
 */
import { countShownPages } from '../../../design/formats/shortKey/calendarPages';
import { pagesCountSelector, productTypeIdSelector } from '../../../state/designStructureSelectors';
import type { RootState } from '../../../state/types';

export const editedPagesCountSelector = (state: RootState) =>
  countShownPages(pagesCountSelector(state), productTypeIdSelector(state));
