/*
 * Describes the layouts of mugs as rows of text that `toCanvasSchemas` turns into grids: one table
 * for a print around the whole mug and one for each hand. A row gives a name, the grid's columns
 * and rows, two measures and the cells.
 */
import { toCanvasSchemas } from './tableRows';

/**
 * Cells are width x height, T marks a text and a slash starts the next row. A dot passes over a
 * column, also one that a taller cell from above still covers. In '2x2T 2x1 / . . 2x1' the text
 * takes the first two columns of both rows, so two dots bring the second photo under the first.
 */
export const wrapAroundSchemas = toCanvasSchemas([
  ['wrap_around_mug_1', '1x1', 0, 0, '1x1'],
  ['wrap_around_mug_2', '1x1', 4, 10, '1x1'],
  ['wrap_around_mug_3', '2x1', 4, 10, '1x1 1x1'],
  ['wrap_around_mug_4', '3x1', 4, 10, '1x1 1x1 1x1'],
  ['wrap_around_mug_5', '2x2', 4, 10, '1x1 1x1 / 1x1 1x1'],
  ['wrap_around_mug_6', '3x2', 4, 10, '1x1 1x1 1x1 / 1x1 1x1 1x1'],
  ['wrap_around_mug_text_1', '2x1', 4, 10, '1x1T 1x1'],
  ['wrap_around_mug_text_2', '4x1', 4, 10, '2x1T 1x1 1x1'],
  ['wrap_around_mug_text_3', '4x2', 4, 10, '2x2T 2x1 / . . 2x1'],
  ['wrap_around_mug_text_4', '4x2', 4, 10, '2x2T 1x1 1x2 / . . 1x1'],
  ['wrap_around_mug_text_5', '4x2', 4, 10, '2x2T 1x1 1x1 / . . 1x1 1x1'],
  ['wrap_around_mug_text_6', '4x2', 4, 10, '1x1 1x1 1x1 1x1 / 1x1 1x1 2x1T'],
  ['wrap_around_mug_text_14', '4x2', 4, 10, '1x1 1x1 1x1 1x1 / 1x1 2x1T 1x1'],
  ['wrap_around_mug_text_15', '4x2', 4, 10, '1x1 2x1T 1x1 / 1x1 1x1 1x1 1x1'],
]);

/** Held in the right hand, a mug shows the left half of its print. */
export const rightHandedSchemas = toCanvasSchemas([
  ['right_handed_mug_1', '2x1', 0, 0, '1x1'],
  ['right_handed_mug_2', '2x1', 4, 10, '1x1'],
  ['right_handed_mug_3', '2x2', 4, 10, '1x1 / 1x1'],
  ['right_handed_mug_4', '4x1', 4, 10, '1x1 1x1'],
  ['right_handed_mug_5', '4x2', 4, 10, '1x1 1x2 / 1x1'],
  ['right_handed_mug_6', '4x2', 4, 10, '1x1 1x1 / 1x1 1x1'],
  ['right_handed_mug_text_1', '2x5', 4, 10, '1x4 / - / - / - / 1x1T'],
  ['right_handed_mug_text_2', '2x5', 4, 10, '1x1T / 1x4'],
]);

/**
 * Each row with a photo or text begins with dots for the left half: one in a grid of two columns,
 * two in a grid of four.
 */
export const leftHandedSchemas = toCanvasSchemas([
  ['left_handed_mug_1', '2x1', 0, 0, '. 1x1'],
  ['left_handed_mug_2', '2x1', 4, 10, '. 1x1'],
  ['left_handed_mug_3', '2x2', 4, 10, '. 1x1 / . 1x1'],
  ['left_handed_mug_4', '4x1', 4, 10, '. . 1x1 1x1'],
  ['left_handed_mug_5', '4x2', 4, 10, '. . 1x1 1x2 / . . 1x1'],
  ['left_handed_mug_6', '4x2', 4, 10, '. . 1x1 1x1 / . . 1x1 1x1'],
  ['left_handed_mug_text_1', '2x5', 4, 10, '. 1x4 / - / - / - / . 1x1T'],
  ['left_handed_mug_text_2', '2x5', 4, 10, '. 1x1T / . 1x4'],
]);
