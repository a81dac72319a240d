/*
 * Loads the backgrounds for a product type and paper format into the store, with their addresses
 * made secure. The counter shared by the calls lets only the newest one write its result or end
 * the loading.
 */
import type { CalendarBackground } from '../../../state/calendarBackgrounds';
import * as calendarBackgrounds from '../../../state/calendarBackgrounds';
import type { AppThunk } from '../../../state/types';
import { getShopData } from '../../api/shopData';
import { useSecure } from './useSecure';

const withSecureUrls = (background: CalendarBackground): CalendarBackground => {
  const { previewUrl, thumbnailUrl } = background;
  return {
    ...background,
    ...(previewUrl && { previewUrl: useSecure(previewUrl) }),
    ...(thumbnailUrl && {
      thumbnailUrl: useSecure(thumbnailUrl).replace('preview_type_album_items', 'preview_album'),
    }),
  };
};

/** The list asked for last: an answer to an earlier question would replace it. */
let latest = 0;

/** Rejects when the shop does not answer. */
export const getCalendarBackgrounds =
  (productTypeId: number, paperFormatId: number): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const request = ++latest;
    // Empties the list first, so that backgrounds of the former format are gone while the shop is
    // asked.
    dispatch(calendarBackgrounds.setData({ isLoading: true, list: [] }));
    try {
      const answer = await getShopData<{ backgrounds?: CalendarBackground[] }>(
        'calendarBackgrounds',
        { paperFormatId, productTypeId },
      );
      // If call 2 starts while call 1 waits, call 1 finds 1 !== 2 and drops its answer.
      if (request !== latest) return;
      const list = (answer?.backgrounds ?? []).map(withSecureUrls);
      dispatch(calendarBackgrounds.setData({ list, paperFormatId, productTypeId }));
    } finally {
      // Runs after a failure too, which still reaches the caller.
      if (request === latest) dispatch(calendarBackgrounds.setData({ isLoading: false }));
    }
  };
