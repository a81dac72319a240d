import { type Image, loadImage } from '@napi-rs/canvas';
import sharp from 'sharp';
import { photoFile } from '../photos.ts';

const STEPS = [320, 640, 1080, 2160];
const KEPT = 40;
const decoded = new Map<string, Promise<Image>>();

/** A sample photo, upright, at least as wide as asked as far as the file goes. */
export function loadPhoto(id: string, width: number): Promise<Image> {
  const size = STEPS.find((step) => step >= width) ?? (STEPS.at(-1) as number);
  const key = `${id} ${size}`;
  let image = decoded.get(key);
  if (image) decoded.delete(key);
  else {
    image = sharp(photoFile(id))
      .rotate()
      .resize({ width: size, withoutEnlargement: true })
      .jpeg({ quality: 92 })
      .toBuffer()
      .then((bytes) => loadImage(bytes));
  }
  // The newest stand last, so the first is the one to go.
  decoded.set(key, image);
  if (decoded.size > KEPT) decoded.delete(decoded.keys().next().value as string);
  return image;
}
