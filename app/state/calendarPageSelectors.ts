/*
 * Finds the layouts of the calendar's format, and tells which layout and background the current
 * page uses. The two `Selected` selectors return a function: the page is evaluated once, and each
 * entry of a list can then be tested with it.
 */
import { createSelector } from '@reduxjs/toolkit';
import { CALENDAR_FORMAT_LAYOUTS } from '../design/layouts/tables/CALENDAR_FORMAT_LAYOUTS';
import { isDateElement } from '../design/structure/pages/pageUpdates';
import type { CalendarBackground } from './calendarBackgrounds';
import { calendarBackgroundsListSelector } from './designOptionSelectors';
import { formatSelector } from './designStructureSelectors';
import { currentPageLayoutSelector, currentPageSelector } from './editorSelectors';
import type { RootState } from './types';

/**
 * One shared array, so that a format without layouts gives the same reference at each call.
 */
const NO_LAYOUTS: (typeof CALENDAR_FORMAT_LAYOUTS)[string] = [];

export const pageLayoutsSelector = (state: RootState) =>
  CALENDAR_FORMAT_LAYOUTS[formatSelector(state).formatName ?? ''] ?? NO_LAYOUTS;

/** The page's own layout, by its name: the shop puts words of its own around it. */
export const isPageLayoutSelectedSelector = createSelector(
  [(state: RootState) => currentPageLayoutSelector(state)?.name ?? ''],
  (chosen) =>
    ({ name = '' }: { name?: string }) =>
      chosen.includes(name),
);

/** Stands for what the template has behind the page. */
export const ORIGINAL_BACKGROUND = { isOriginal: true } as const;

/** The days are pictures, too, and no backgrounds. */
export const isBackgroundSelectedSelector = createSelector(
  [currentPageSelector, calendarBackgroundsListSelector],
  (page, listed) => {
    const pictures = [...(page?.backgroundImages ?? []), ...(page?.foregroundImages ?? [])];
    // A page with nothing but day pictures, or with none, has no background chosen, not even the
    // original.
    const hasPicture = pictures.some((picture) => !isDateElement(picture));
    // Ids are compared as numbers, so that 12 and "12" match.
    const shown = new Set(page?.backgroundImages?.map(({ image }) => Number(image?.pid)));
    const isShown = (background: CalendarBackground) => shown.has(Number(background.pid));
    // The original counts as chosen when the page has a picture but shows none of the listed
    // backgrounds.
    return (background: CalendarBackground | typeof ORIGINAL_BACKGROUND) =>
      hasPicture && ('isOriginal' in background ? !listed.some(isShown) : isShown(background));
  },
);
