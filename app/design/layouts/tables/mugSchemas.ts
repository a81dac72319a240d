/*
 * Builds the schema lists for the three ways of printing a mug, each with the empty layout in
 * front, and a finder by name for each list. Both simple lists use the same names for opposite
 * halves of the print, so a name means something only together with its list.
 */
import { freeze } from '@reduxjs/toolkit';
import { createEmptyLayoutSchema, emptyLayoutName } from '../LayoutSchema';
import { type SchemaRow, schemaFinder, toLayoutSchemas } from './tableRows';

/**
 * Freezes the list deeply, since it is one shared object for all mugs. The empty schema has no
 * cells but can be found by name like the others.
 */
const withEmptySchema = (rows: readonly SchemaRow[]) =>
  freeze([createEmptyLayoutSchema(), ...toLayoutSchemas(rows)], true);

/** The photos stand in the left half of the print. */
export const MUG_SIMPLE_LEFT_LAYOUT_SCHEMAS = withEmptySchema([
  ['msph_i1_1', '2x1', 0, 0, '1x1 .', true],
  ['msph_i1_2', '2x1', 4, 10, '1x1 .'],
  ['msph_i2_1', '2x2', 4, 10, '1x1 / 1x1'],
  ['msph_i2_2', '4x1', 4, 10, '1x1 1x1'],
  ['msph_i3_1', '4x2', 4, 10, '1x1 1x2 / 1x1'],
  ['msph_i4_1', '4x2', 4, 10, '1x1 1x1 / 1x1 1x1'],
  ['msph_i1t1_1', '2x5', 4, 10, '1x4 / - / - / - / 1x1T'],
  ['msph_i1t1_2', '2x5', 4, 10, '1x1T / 1x4'],
]);

/** The same layouts under the same names, in the right half. */
export const MUG_SIMPLE_RIGHT_LAYOUT_SCHEMAS = withEmptySchema([
  ['msph_i1_1', '2x1', 0, 0, '. 1x1', true],
  ['msph_i1_2', '2x1', 4, 10, '. 1x1'],
  ['msph_i2_1', '2x2', 4, 10, '. 1x1 / . 1x1'],
  ['msph_i2_2', '4x1', 4, 10, '. . 1x1 1x1'],
  ['msph_i3_1', '4x2', 4, 10, '. . 1x1 1x2 / . . 1x1'],
  ['msph_i4_1', '4x2', 4, 10, '. . 1x1 1x1 / . . 1x1 1x1'],
  ['msph_i1t1_1', '2x5', 4, 10, '. 1x4 / - / - / - / . 1x1T'],
  ['msph_i1t1_2', '2x5', 4, 10, '. 1x1T / . 1x4'],
]);

/**
 * The name counts photos after i and texts after t, and a test holds the cells to it. In
 * 'mwa_i2t1_2' the text fills the left column of both rows, and the dot keeps the second photo
 * from landing on it. The last value, true, lets a layout cover the bleed.
 */
export const MUG_WRAP_LAYOUT_SCHEMAS = withEmptySchema([
  ['mwa_i1_1', '1x1', 0, 0, '1x1', true],
  ['mwa_i1_2', '1x1', 4, 10, '1x1'],
  ['mwa_i2_1', '2x1', 4, 10, '1x1 1x1'],
  ['mwa_i3_1', '3x1', 4, 10, '1x1 1x1 1x1'],
  ['mwa_i4_1', '2x2', 4, 10, '1x1 1x1 / 1x1 1x1'],
  ['mwa_i6_1', '3x2', 4, 10, '1x1 1x1 1x1 / 1x1 1x1 1x1'],
  ['mwa_i1t1_1', '2x1', 4, 10, '1x1T 1x1'],
  ['mwa_i2t1_1', '4x1', 4, 10, '2x1T 1x1 1x1'],
  ['mwa_i2t1_2', '2x2', 4, 10, '1x2T 1x1 / . 1x1'],
  ['mwa_i3t1_1', '4x2', 4, 10, '2x2T 1x1 1x2 / . . 1x1'],
  ['mwa_i4t1_1', '4x2', 4, 10, '2x2T 1x1 1x1 / . . 1x1 1x1'],
  ['mwa_i6t1_1', '4x2', 4, 10, '1x1 1x1 1x1 1x1 / 1x1 1x1 2x1T'],
  ['mwa_i6t1_2', '4x2', 4, 10, '1x1 1x1 1x1 1x1 / 1x1 2x1T 1x1'],
  ['mwa_i6t1_3', '4x2', 4, 10, '1x1 2x1T 1x1 / 1x1 1x1 1x1 1x1'],
]);

/**
 * Each finder searches its own list, so 'msph_i1_2' gives the left photo here and the right one
 * from the next finder.
 */
export const findMugSimpleLeftSchemaByName = schemaFinder(MUG_SIMPLE_LEFT_LAYOUT_SCHEMAS);
export const findMugSimpleRightSchemaByName = schemaFinder(MUG_SIMPLE_RIGHT_LAYOUT_SCHEMAS);
export const findMugWrapSchemaByName = schemaFinder(MUG_WRAP_LAYOUT_SCHEMAS);

/**
 * All three defaults are the same name, that of the empty layout, so a mug starts without photos
 * whichever list applies.
 */
export const getDefaultSimpleLeftMugSchemaName = emptyLayoutName;
export const getDefaultSimpleRightMugSchemaName = emptyLayoutName;
export const getDefaultWrapMugSchemaName = emptyLayoutName;
