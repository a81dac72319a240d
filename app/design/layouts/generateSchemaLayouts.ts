/*
 * Turns the schemas that suit a product into layouts sized for one page, along with their icons.
 * The schema list is settled first, then the area to fill, and only then is the cache asked, so
 * LayoutGenerator runs when that list has not yet met that size, bleed and fold. The result is
 * shared and deeply frozen, so a caller has to copy a layout before changing it.
 */
import { isLayflatTypeId, type ProductTypeIdLike } from '../../products/productTypePredicates';
import { filterContent, getFoldedArea } from '../formats/spread/contentBoxes';
import type { PageFormat, PageRecord, Size } from '../structure/record/DesignStructure';
import { type CatalogItem, getSchema } from './getSchema';
import {
  type GeneratedLayouts,
  getLayoutIconBox,
  LayoutGenerator,
  toCanvasLayoutSchema,
} from './LayoutGenerator';
import type { LayoutSchema } from './LayoutSchema';
import { rememberFrozen } from './rememberFrozen';

type Format = Pick<PageFormat, 'visible_width' | 'visible_height' | 'bleed'>;
type Page = Partial<Pick<PageRecord, 'type' | 'groups'>> | null | undefined;

/**
 * Keyed by the list object itself, so a caller that builds a new array each time gains nothing
 * from the cache, and a dropped list takes its layouts with it.
 */
const cachesByList = new WeakMap<
  readonly LayoutSchema[],
  ReturnType<typeof rememberFrozen<GeneratedLayouts>>
>();

function cacheOf(schemas: readonly LayoutSchema[]) {
  let cache = cachesByList.get(schemas);
  if (!cache) {
    cache = rememberFrozen<GeneratedLayouts>();
    cachesByList.set(schemas, cache);
  }
  return cache;
}

/** What the layouts fill, without the bleed. */
function getLayoutArea(format: Format, page: Page, isBook: boolean): Size {
  const { visible_width: width, visible_height: height } = format;
  const box = filterContent(page?.groups);
  // A book's inner pages are laid out as spreads: its box is one of two pages side by side.
  if (isBook) {
    if (page?.type === 'cover') return { width, height };
    // A box 200 wide gives an area 400 wide; a missing or zero side falls back to the format's
    // own.
    return { width: box?.width ? 2 * box.width : width, height: box?.height || height };
  }
  return box ? { width: box.width, height: box.height } : { width, height };
}

/** The layouts that a page can take, named after their schemas, and their icons. All read-only. */
export function generateSchemaLayouts(
  format: Format,
  page: Page,
  productTypeId?: ProductTypeIdLike,
  schemas?: readonly LayoutSchema[] | null,
  catalogItem?: CatalogItem | null,
): GeneratedLayouts {
  const list = getSchema(productTypeId, schemas, catalogItem);
  // Schemas passed without a product type turn the spread rule off.
  const isBook = (!productTypeId && !schemas) || isLayflatTypeId(productTypeId);
  const area = getLayoutArea(format, page, isBook);
  const { bleed } = format;
  const foldedArea = getFoldedArea(page?.groups);

  return cacheOf(list)([area.width, area.height, bleed, foldedArea].join(), () =>
    new LayoutGenerator().generateWithIcons(
      list.map((schema) => toCanvasLayoutSchema(schema, foldedArea)),
      area,
      getLayoutIconBox(area.width, area.height),
      bleed,
      foldedArea,
      true,
    ),
  );
}
