/*
 * Builds the blank record that page creation starts from: the lists are empty, the layout is null,
 * and each call asks for a new uuid, so that two blank pages can be told apart.
 */
import { uuid } from '../../../helpers/uuid';
import type { DesignFormat, PageFormat, PageRecord, PageType } from '../record/DesignStructure';
import { WHITE_COLOR } from '../record/textDefaults';

/** A page without layout. Mugs take the inner page's size. */
export function createEmptyPage(type: PageType, format: DesignFormat): PageRecord {
  const { cover_page, inner_page, paper_format_id } = format.formatObject;
  return {
    type,
    layout: null,
    images: [],
    format: { ...(type === 'cover' ? cover_page : inner_page), paper_format_id } as PageFormat,
    frameImageMap: [],
    frameTextMap: [],
    backgroundColor: WHITE_COLOR,
    uuid: uuid(),
  };
}
