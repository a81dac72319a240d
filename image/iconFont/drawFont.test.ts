/** @jest-environment node */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { drawFont } from './drawFont';
import { iconFont } from './iconFont.web';

// Compares both shipped forms byte by byte, which works because `drawFont` puts no time of day
// into the file.
test('the font that the app ships has the glyphs that are named; else render it anew', () => {
  const font = drawFont();
  expect(font.equals(readFileSync(join(__dirname, 'icons.ttf')))).toBe(true);
  expect(iconFont.uri).toBe(`data:font/ttf;base64,${font.toString('base64')}`);
});
