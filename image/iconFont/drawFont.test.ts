/** @jest-environment node */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { drawFont } from './drawFont';

test('the font that the app ships has the glyphs that are named; else render it anew', () => {
  expect(drawFont().equals(readFileSync(join(__dirname, 'icons.ttf')))).toBe(true);
});
