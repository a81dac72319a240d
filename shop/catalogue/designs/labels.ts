/*
 * Builds a sheet with one piece: a fixed sender's address, centred in a box 5 mm inside the
 * trimmed sides and 4 mm inside top and bottom.
 */
import type { Product } from '../products.ts';
import type { Palette } from './palettes.ts';
import { type Sheet, text } from './sheet.ts';

const SENDER = 'Anna & Tom Berg\n12 Garden Lane\nYork YO1 7HH';

/** A label for the back of an envelope. */
export const drawLabel = (palette: Palette, { width, height, bleed: b }: Product): Sheet => ({
  name: 'label',
  width: width + 2 * b,
  height: height + 2 * b,
  bleed: b,
  color: palette.paper,
  pieces: [
    text('address', SENDER, [b + 5, b + 4, width - 10, height - 8], 'Lora-Regular', 11, {
      color: palette.ink,
    }),
  ],
});
