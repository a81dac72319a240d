/**
 * Draws every vector of this folder as the pictures that the app ships: `npx node image/vectors/render.ts`.
 * A vector's width and height are the size in which the picture is usually shown.
 */
import { mkdirSync, readdirSync } from 'node:fs';
import { dirname, join } from 'node:path';
import sharp from 'sharp';

const vectors = import.meta.dirname;

for (const file of readdirSync(vectors, { recursive: true, encoding: 'utf8' })) {
  if (!file.endsWith('.svg')) continue;
  // What shows the app itself is asked for in one size; the build makes the others.
  for (const density of file.startsWith('app') ? [1] : [1, 2, 3]) {
    const suffix = density > 1 ? `@${density}x` : '';
    const picture = join(vectors, '..', file.replace('.svg', `${suffix}.png`));
    mkdirSync(dirname(picture), { recursive: true });
    await sharp(join(vectors, file), { density: 72 * density })
      .png({ compressionLevel: 9, palette: true, quality: 95 })
      .toFile(picture);
  }
}
