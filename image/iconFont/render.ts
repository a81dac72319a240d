/** Draws the font of the icons that the app shows: `npx node image/iconFont/render.ts`. */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { drawFont } from './drawFont.ts';

const font = drawFont();
writeFileSync(join(import.meta.dirname, 'icons.ttf'), font);
writeFileSync(
  join(import.meta.dirname, 'iconFont.web.ts'),
  `/** Part of the app's script: browsers don't request a font again after a failure. */
export const iconFont = {
  uri: 'data:font/ttf;base64,${font.toString('base64')}',
};
`,
);
