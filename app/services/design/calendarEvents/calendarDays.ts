import { convertCalendarDesign } from '../../../design/formats/shortKey/convertCalendarDesign';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { getLocale } from '../../../localisation/locale';
import { getPublicDesign } from '../getPublicDesign';

type Days = Pick<DesignStructure, 'staticElements' | 'daysLocale'>;

/**
 * The pictures of the days, where the calendar has those of another country, whose weeks may begin with
 * another day. The shop places events for the country of today: whoever asks it takes both or neither.
 * Rejects when they can't be had.
 */
export async function readDaysOfCountry(design: DesignStructure): Promise<Days | undefined> {
  const { encPublicDesignId, calendarStartDate, categoryId } = design;
  const daysLocale = getLocale();
  if (design.daysLocale === daysLocale || !encPublicDesignId) return undefined;
  const template = await getPublicDesign(encPublicDesignId, calendarStartDate);
  const { structure, productTypeId } = template;
  const { staticElements } = convertCalendarDesign(
    structure,
    productTypeId,
    template.staticElements,
    {
      product_type_id: productTypeId,
      category_id: categoryId,
      public_design_id: encPublicDesignId,
    },
  );
  return { staticElements, daysLocale };
}
