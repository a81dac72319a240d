import { readPictureHead } from '../../exif/readPictureHead';
import { MOST_BYTES, MOST_MEGAPIXELS } from '../limits';
import type { LibraryPhoto, RefusalReason } from '../types';
import { ownPhotoUri, SCREEN_WIDTH, THUMBNAIL_WIDTH, withWidth } from './addresses';
import { drawAt, drawSmaller } from './drawSmaller';
import { openPicture } from './openPicture';

const VIDEO = /^video\/|\.(mov|mp4|m4v|avi|mkv|webm|3gp|mts)$/i;

const PICTURE = /^image\/|\.(jpe?g|png|gif|webp|hei[cf]|avif|tiff?|bmp|svg|dng|psd)$/i;
/** A file that claims to be of a kind that is read here, and can't be read, must be damaged. */
const READ_HERE =
  /^image\/(jpe?g|pjpeg|png|gif|webp|hei[cf]|avif)|\.(jpe?g|png|gif|webp|hei[cf]|avif)$/i;

/** The same picture gets the same name, however often and from wherever it is added. */
async function nameOf(bytes: Uint8Array<ArrayBuffer>) {
  const digest = new Uint8Array(await crypto.subtle.digest('SHA-256', bytes));
  return Array.from(digest.slice(0, 16), (byte) => byte.toString(16).padStart(2, '0')).join('');
}

/** "EXIF" */
const EXIF = 0x45584946;

/**
 * Renames the EXIF chunk of a WebP file, so that everybody ignores it. The shop rotates the photo as it says,
 * Chrome doesn't: the print would differ from the editor.
 */
function disableWebpExif({ buffer, length }: Uint8Array<ArrayBuffer>) {
  const data = new DataView(buffer);
  for (let at = 12; at + 8 <= length; ) {
    if (data.getUint32(at) === EXIF) data.setUint32(at, 0);
    const size = data.getUint32(at + 4, true);
    at += 8 + size + (size % 2);
  }
}

export interface ReadyPhoto {
  photo: LibraryPhoto;
  /** By the names under which the library keeps them. */
  pictures: Record<string, Blob>;
}

/** Makes of a file what the library keeps of it, or says why it is none for it. */
export async function preparePhoto(file: File): Promise<ReadyPhoto | RefusalReason> {
  if (file.size === 0) return 'empty';
  if (VIDEO.test(file.type) || VIDEO.test(file.name)) return 'video';
  const kind = file.type || file.name;
  if (file.size > MOST_BYTES) return PICTURE.test(kind) ? 'tooHeavy' : 'noPhoto';
  const bytes = new Uint8Array(await file.arrayBuffer());
  const head = readPictureHead(bytes);
  if (!head && READ_HERE.test(kind)) return 'broken';
  if (!head) return PICTURE.test(kind) ? 'unreadable' : 'noPhoto';
  if ((head.width ?? 0) * (head.height ?? 0) > MOST_MEGAPIXELS * 1_000_000) return 'tooLarge';

  if (head.kind === 'webp') disableWebpExif(bytes);
  const type = head.kind === 'heif' ? file.type : `image/${head.kind}`;
  const original = new Blob([bytes], { type });
  const opened = await openPicture(original, head, SCREEN_WIDTH).catch(() => undefined);
  if (!opened) return head.kind === 'heif' ? 'unreadable' : 'broken';
  const { width, height } = opened;
  const screen = await drawSmaller(opened, SCREEN_WIDTH, 0.85);
  const thumbnail = await drawSmaller(opened, THUMBNAIL_WIDTH, 0.8);
  // Safari opens an iPhone's own format, the shop doesn't.
  const kept = head.kind === 'heif' ? await drawAt(opened, width, height, 0.95) : original;
  opened.picture.close();

  const name = await nameOf(bytes);
  const uri = ownPhotoUri(name);
  const photo: LibraryPhoto = {
    uri,
    width,
    height,
    timestamp: head.takenAt ?? Math.floor(file.lastModified / 1000),
    location: head.location,
    thumbnail: {
      uri: withWidth(uri, THUMBNAIL_WIDTH),
      width: thumbnail?.width ?? width,
      height: thumbnail?.height ?? height,
    },
  };
  const pictures: Record<string, Blob> = { [name]: kept };
  if (screen) pictures[`${name}@${SCREEN_WIDTH}`] = screen.blob;
  if (thumbnail) pictures[`${name}@${THUMBNAIL_WIDTH}`] = thumbnail.blob;
  return { photo, pictures };
}
