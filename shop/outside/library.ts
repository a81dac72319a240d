import sharp, { type Sharp } from 'sharp';
import { PHOTOS, photoFile, type SamplePhoto } from '../pictures/photos.ts';
import { cached } from '../pictures/pictureCache.ts';
import { type ShopAnswer, ShopError } from '../types.ts';

/** A photo that the customer keeps with an outside service. */
export interface LibraryItem {
  id: string;
  photo: SamplePhoto;
  /** In the local time of the place. */
  taken: string;
  /** How many years before the sample photos; each year has a look of its own. */
  back: number;
}

const YEARS = 11;

/** The sample photos, and the same journeys in the ten years before: enough to turn pages. */
export const LIBRARY: readonly LibraryItem[] = Array.from({ length: YEARS }, (_, back) =>
  PHOTOS.map((photo) => {
    const year = Number(photo.taken.slice(0, 4)) - back;
    return { id: `${photo.id}-${year}`, photo, taken: year + photo.taken.slice(4), back };
  }),
)
  .flat()
  .sort((a, b) => b.taken.localeCompare(a.taken));

export interface LibraryAlbum {
  id: string;
  title: string;
  items: readonly LibraryItem[];
}

const album = (id: string, title: string, ...countries: string[]): LibraryAlbum => ({
  id,
  title,
  items: LIBRARY.filter(({ photo }) => countries.includes(photo.country)),
});

export const ALBUMS: readonly LibraryAlbum[] = [
  album('menorca', 'Summers in Menorca', 'ES'),
  album('norway', 'Norway', 'NO'),
  album('home', 'At home', 'BE'),
];
export const SHARED_ALBUM = album('new-york', 'New York with Emma', 'US');

export const findItem = (id: string | undefined) => LIBRARY.find((item) => item.id === id);

const LOOKS = [
  (picture: Sharp) => picture,
  (picture: Sharp) => picture.modulate({ saturation: 0.55, brightness: 1.05 }),
  (picture: Sharp) => picture.grayscale(),
];

/** The item's picture, at most so large. */
export async function drawItem(
  id: string | undefined,
  width?: number,
  height?: number,
): Promise<ShopAnswer> {
  const item = findItem(id);
  if (!item) throw new ShopError('PICTURE_NOT_FOUND', `There is no photo ${id}`, 404);
  const { photo, back } = item;
  const bytes = await cached(`library ${id} ${width} ${height}`, () => {
    const picture = sharp(photoFile(photo.id))
      .rotate()
      .resize({ width, height, fit: 'inside', withoutEnlargement: true })
      .flop(back % 2 === 1);
    const look = LOOKS[Math.floor(back / 2) % LOOKS.length] as (typeof LOOKS)[0];
    return look(picture).jpeg({ quality: 84 }).toBuffer();
  });
  return { bytes, type: 'image/jpeg', headers: { 'Cache-Control': 'public, max-age=3600' } };
}
