import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { getLocale } from '../../../localisation/locale';
import { readCalendarTemplate } from '../readCalendarTemplate';

type Days = Pick<DesignStructure, 'staticElements' | 'daysLocale'>;

/**
 * The pictures of the days, where the calendar has those of another country, whose weeks may begin with
 * another day. The shop places events for the country of today: whoever asks it takes both or neither.
 * Rejects when they can't be had.
 */
export async function readDaysOfCountry(design: DesignStructure): Promise<Days | undefined> {
  const { encPublicDesignId, calendarStartDate } = design;
  const daysLocale = getLocale();
  if (design.daysLocale === daysLocale || !encPublicDesignId) return undefined;
  const { staticElements } = await readCalendarTemplate(encPublicDesignId, calendarStartDate);
  return { staticElements, daysLocale };
}
