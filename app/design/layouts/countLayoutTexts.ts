/*
 * Tells how many text cells a layout has, by its name alone. The counts are taken from the schema
 * tables once, when the module loads, and each lookup then reads the map.
 */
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
import { STUDIO_SELECTION_SCHEMAS } from './tables/studioSelectionSchemas';
import { WALL_ART_LAYOUT_SCHEMAS } from './tables/wallArtSchemas';

const countTexts = (rows: readonly (readonly SchemaCell[])[]) =>
  rows.flat().filter(({ type }) => type === 'text').length;

/**
 * Canvas schemas are filed under their namePostfix and the others under their name, all in one
 * map. Keys must therefore differ across the tables unless their counts agree, because a later
 * entry replaces an earlier one with the same key.
 */
const layoutTexts = new Map([
  ...[...wrapAroundSchemas, ...rightHandedSchemas, ...leftHandedSchemas].map(
    ({ canvas, rows }) => [canvas.namePostfix, countTexts(rows)] as const,
  ),
  ...[
    ...PHOTOBOOK_LAYOUT_SCHEMAS,
    ...MUG_SIMPLE_LEFT_LAYOUT_SCHEMAS,
    ...MUG_SIMPLE_RIGHT_LAYOUT_SCHEMAS,
    ...MUG_WRAP_LAYOUT_SCHEMAS,
    ...WALL_ART_LAYOUT_SCHEMAS,
    ...STUDIO_SELECTION_SCHEMAS,
  ].map(({ name, frameRows }) => [name, countTexts(frameRows)] as const),
]);

/**
 * How many texts a layout brings along; without a layout, none. Nothing for the layouts of ordinary
 * photo books, on whose pages there are no others.
 */
export const countLayoutTexts = (pageType: PageType, layoutName: string | undefined) =>
  layoutTexts.get(layoutName ?? '') ??
  (layoutName && (pageType === 'cover' || pageType === 'inner') ? undefined : 0);
