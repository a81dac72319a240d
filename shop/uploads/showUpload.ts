/*
 * Serves the files that keepPicture wrote, as they are or scaled down when the query has "w". Both
 * build the path with uploadFile, so writing and reading agree on the place.
 */
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import sharp from 'sharp';
import { cached } from '../pictures/pictureCache.ts';
import { WIDEST, widthOf } from '../pictures/widthOf.ts';
import { type Route, type ShopAnswer, ShopError, type ShopRequest } from '../types.ts';

/** Nobody guesses it, so whoever has the address may see the picture. */
const NAME = /^[\w-]{22}\.(jpeg|png|webp|gif|avif|heif|tiff|svg)$/;

export const uploadFile = (folder: string, name: string): string => join(folder, 'uploads', name);

async function getUpload(request: ShopRequest): Promise<ShopAnswer> {
  const { params, path, query, folder, world } = request;
  const name = params.file ?? '';
  const kind = NAME.exec(name)?.[1];
  const file = uploadFile(folder, name);
  // A name that doesn't fit NAME never reaches the disk, and a failed read ends in the same 404.
  const original = kind && (await readFile(file).catch(() => undefined));
  if (!original) throw new ShopError('PICTURE_NOT_FOUND', `There is no picture ${path}`, 404);
  const width = widthOf(query, WIDEST);
  // Rotate without an angle applies the EXIF turn first, so the width is that of the picture as
  // seen.
  const bytes = query.has('w')
    ? await cached(`upload ${world} ${name} ${width}`, () =>
        sharp(original).rotate().resize({ width, withoutEnlargement: true }).toBuffer(),
      )
    : original;
  return {
    bytes,
    type: `image/${kind}`,
    headers: { 'Cache-Control': 'private, max-age=86400' },
  };
}

export const uploadPictures: Route = { method: 'GET', path: '/s/uploads/:file', handle: getUpload };
