import { convertCalendarDesign } from '../../design/formats/shortKey/convertCalendarDesign';
import { getPublicDesign } from './getPublicDesign';

/** The template of a calendar, or of a family planner, as it is with these months. */
export async function readCalendarTemplate(
  encPublicDesignId: string,
  calendarStartDate?: string | null,
) {
  const template = await getPublicDesign(encPublicDesignId, calendarStartDate);
  const { structure, productTypeId, staticElements } = template;
  return convertCalendarDesign(structure, productTypeId, staticElements, {
    product_type_id: productTypeId,
    category_id: null,
    public_design_id: encPublicDesignId,
  });
}
