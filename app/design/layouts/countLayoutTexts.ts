import type { PageType } from '../structure/record/DesignStructure';
import type { SchemaCell } from './LayoutSchema';
import {
  leftHandedSchemas,
  rightHandedSchemas,
  wrapAroundSchemas,
} from './tables/mugCanvasSchemas';
import {
  MUG_SIMPLE_LEFT_LAYOUT_SCHEMAS,
  MUG_SIMPLE_RIGHT_LAYOUT_SCHEMAS,
  MUG_WRAP_LAYOUT_SCHEMAS,
} from './tables/mugSchemas';
import { PHOTOBOOK_LAYOUT_SCHEMAS } from './tables/photobookSchemas';

const countTexts = (rows: readonly (readonly SchemaCell[])[]) =>
  rows.flat().filter(({ type }) => type === 'text').length;

const bookTexts = new Map(
  PHOTOBOOK_LAYOUT_SCHEMAS.map(({ name, frameRows }) => [name, countTexts(frameRows)]),
);
const otherTexts = new Map([
  ...[...wrapAroundSchemas, ...rightHandedSchemas, ...leftHandedSchemas].map(
    ({ canvas, rows }) => [canvas.namePostfix, countTexts(rows)] as const,
  ),
  ...[
    ...MUG_SIMPLE_LEFT_LAYOUT_SCHEMAS,
    ...MUG_SIMPLE_RIGHT_LAYOUT_SCHEMAS,
    ...MUG_WRAP_LAYOUT_SCHEMAS,
  ].map(({ name, frameRows }) => [name, countTexts(frameRows)] as const),
]);

/**
 * How many texts a layout brings along. Nothing for the layouts of ordinary photo books, on whose
 * pages there are no others.
 */
export const countLayoutTexts = (pageType: PageType, layoutName: string | undefined) =>
  pageType === 'cover' || pageType === 'inner'
    ? bookTexts.get(layoutName ?? '')
    : (otherTexts.get(layoutName ?? '') ?? 0);
