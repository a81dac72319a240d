/** Draws the font of the icons that the app shows: `npx node image/iconFont/render.ts`. */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { drawFont } from './drawFont.ts';

writeFileSync(join(import.meta.dirname, 'icons.ttf'), drawFont());
