/*
 * Stores a picture's bytes as a file and as a row of the customer's photos, and answers with
 * number, address and size. The SHA-256 digest of the bytes decides whether this customer has the
 * picture already; only new bytes are examined, written and added. A design named in the note gets
 * the photo attached in either case.
 */
import { createHash, randomBytes } from 'node:crypto';
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import type { DatabaseSync } from 'node:sqlite';
import sharp from 'sharp';
import { addPhoto, attachPhotos, type PhotoRow, previewOf } from '../designs/photos.ts';
import { type Customer, ShopError, type ShopRequest } from '../types.ts';
import { uploadFile } from './showUpload.ts';

const LARGEST = 200_000_000;
const KINDS = ['jpeg', 'png', 'webp', 'gif', 'heif', 'tiff'];

export interface PictureNote {
  name?: string;
  sourcePictureId?: string;
  customerDesignId?: number;
}

/** Draws the picture once, for a file may be cut off or damaged anywhere. */
async function examine(bytes: Uint8Array) {
  try {
    const picture = sharp(bytes, { limitInputPixels: LARGEST, failOn: 'error' });
    const { format, autoOrient } = await picture.metadata();
    if (!KINDS.includes(format)) throw new Error(`A ${format} file is no photo`);
    // Metadata comes from the head alone, so half a file would get this far; making pixels sends
    // the rest through the decoder too.
    await picture.resize(64).raw().toBuffer();
    // Here width and height are those after the EXIF turn: 1620 by 1080 lying on its side becomes
    // 1080 by 1620.
    return { format, ...autoOrient };
  } catch (error) {
    const reason = (error as Error).message;
    if (reason.includes('pixel limit')) {
      throw new ShopError('PICTURE_TOO_LARGE', `A picture has at most ${LARGEST} pixels`);
    }
    throw new ShopError('NOT_A_PICTURE', `This file is no picture that can be printed: ${reason}`);
  }
}

type Kept = Pick<PhotoRow, 'photoId' | 'width' | 'height' | 'url'>;

const findPicture = (db: DatabaseSync, customerId: number, digest: string) =>
  db
    .prepare('SELECT * FROM photos WHERE customerId = ? AND digest = ? ORDER BY photoId')
    .get(customerId, digest) as PhotoRow | undefined;

/** Puts a picture into the customer's gallery. One that is there already keeps its number. */
export async function keepPicture(
  { db, folder, origin }: ShopRequest,
  { customerId }: Customer,
  bytes: Uint8Array,
  { name = 'photo', sourcePictureId, customerDesignId }: PictureNote,
) {
  const digest = createHash('sha256').update(bytes).digest('base64url');

  function addFile({ format, width, height }: Awaited<ReturnType<typeof examine>>) {
    const file = `${randomBytes(16).toString('base64url')}.${format}`;
    mkdirSync(dirname(uploadFile(folder, file)), { recursive: true });
    // Written before addPhoto, so a failed write leaves no row without a file.
    writeFileSync(uploadFile(folder, file), bytes, { mode: 0o600 });
    const added = { name, width, height, url: `/s/uploads/${file}`, sourcePictureId, digest };
    return { ...added, photoId: addPhoto(db, customerId, added) };
  }

  let photo: Kept | undefined = findPicture(db, customerId, digest);
  if (!photo) {
    // Other requests run during this wait. After it, the second lookup and addFile go through
    // without an await, so none of this process can come between.
    const facts = await examine(bytes);
    // It may have come twice at once.
    photo = findPicture(db, customerId, digest) ?? addFile(facts);
  }

  if (customerDesignId) attachPhotos(db, customerId, customerDesignId, [photo.photoId]);
  return {
    id: photo.photoId,
    url: new URL(previewOf(photo), origin).href,
    ow: photo.width,
    oh: photo.height,
  };
}
