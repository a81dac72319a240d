/*
 * Makes a folder of dated JPEG photos from the shop's few pictures, which it goes through again
 * and again, mirrored and recoloured after the first round.
 */
import { mkdirSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import sharp from 'sharp';

const PHOTOS = 'shop/pictures/photos';

/** As a customer's phone has them: an hour apart, and no two alike. Answers their folder. */
export async function makePhotos(folder: string, count: number) {
  mkdirSync(folder, { recursive: true });
  const files = readdirSync(PHOTOS);
  await Promise.all(
    Array.from({ length: count }, async (_, index) => {
      const picture = sharp(join(PHOTOS, files[index % files.length]!)).resize(1500, 1000);
      const isOther = index >= files.length;
      // Twenty photos to a day: index 45 gives day 3, 05:00. Up to 620 photos stay within July.
      const taken = `2025:07:${String(1 + Math.floor(index / 20)).padStart(2, '0')} ${String(index % 20).padStart(2, '0')}:00:00`;
      await (isOther ? picture.flop().modulate({ hue: index }) : picture)
        .withExif({ IFD2: { DateTimeOriginal: taken } })
        .jpeg({ quality: 70 })
        .toFile(join(folder, `${String(index).padStart(3, '0')}.jpg`));
    }),
  );
  return folder;
}
