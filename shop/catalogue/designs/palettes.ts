/*
 * Holds the fixed colour schemes from which drawings take their paper, ink, accent and tones. One
 * positional helper builds each entry, and `satisfies` checks the table while keeping its literal
 * keys, so that other code can derive a union of palette names from it.
 */
import type { Word } from '../words.ts';

/** The colours that a design comes in. */
export interface Palette {
  name: string;
  /** What the colour filter calls it. */
  word: Word;
  swatch: string;
  paper: string;
  /**
   * Keeps its "#"; callers cut it off with `slice(1)` where a drawing's name needs bare digits.
   */
  ink: string;
  accent: string;
  /** For drawings, without the "#". */
  tones: string;
}

/**
 * Six of the seven arguments are strings, so two swapped colours still compile: keep to this
 * order.
 */
const palette = (
  name: string,
  word: Word,
  swatch: string,
  paper: string,
  ink: string,
  accent: string,
  tones: string,
): Palette => ({ name, word, swatch, paper, ink, accent, tones });

export const PALETTES = {
  sage: palette(
    'sage',
    'green',
    '#8c9c86',
    '#fbfaf6',
    '#46524a',
    '#6f826b',
    '7d8f78,a8b5a2,5f7361',
  ),
  blush: palette(
    'blush',
    'pink',
    '#dba797',
    '#fdf8f5',
    '#6b4a44',
    '#c08273',
    'd9a798,c98f80,e8c8bb',
  ),
  navy: palette('navy', 'blue', '#2f4a6b', '#f8f8f5', '#1f2d42', '#3d5a7d', '2f4a6b,6d86a3,a9b9c9'),
  clay: palette('clay', 'red', '#b9603d', '#fcf7f0', '#5b3324', '#b9603d', 'b9603d,d99873,8f9a78'),
  honey: palette(
    'honey',
    'yellow',
    '#e0ac4b',
    '#fdfaf1',
    '#5a4520',
    '#d1982f',
    'e0ac4b,f0cf8c,8fa39a',
  ),
  forest: palette(
    'forest',
    'green',
    '#2f5d45',
    '#f8f8f3',
    '#1f3a2d',
    '#2f5d45',
    '2f5d45,6f9078,b04a3a',
  ),
  berry: palette(
    'berry',
    'red',
    '#a33a3f',
    '#fcf8f4',
    '#4d1d21',
    '#a33a3f',
    'a33a3f,c9716c,4f6b55',
  ),
  night: palette(
    'night',
    'blue',
    '#24334e',
    '#24334e',
    '#f6f2e8',
    '#d9b878',
    'd9b878,8fa3bf,f0e6cf',
  ),
  stone: palette(
    'stone',
    'grey',
    '#9a9892',
    '#ffffff',
    '#2b2b2a',
    '#77746d',
    '9a9892,c9c6bf,6b6963',
  ),
} satisfies Record<string, Palette>;
