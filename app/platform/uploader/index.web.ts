import { connectivity } from '../connectivity';
import { http } from '../http';
import { keyStore } from '../keyStore';
import { nameOfOwnPhoto, SAMPLE_PHOTOS } from '../photoLibrary/browser/addresses';
import { readPicture } from '../photoLibrary/browser/photoTable';
import { importRequest, isToBeShrunk, notesOf, readAnswer, ShopRefusal } from './askGallery';
import { createUploader } from './createUploader';
import type { PreparePhoto, SendPhoto, Uploader, UploaderConfig, UploadItem } from './types';

export type * from './types';

const LONGEST_UPLOAD = 5 * 60_000;

async function ask(address: string, init: RequestInit) {
  const response = await http.request(address, {
    method: 'POST',
    // The shop's login cookie, which no script can read.
    credentials: 'include',
    timeout: LONGEST_UPLOAD,
    ...init,
  });
  try {
    return readAnswer(response.status, await response.text());
  } catch (failure) {
    if (failure instanceof ShopRefusal && failure.isAboutLogin) isCookieOwn = false;
    throw failure;
  }
}

/** Photos of this device; the shop fetches all others by itself. */
const isOnDevice = (uri: string) => !!nameOfOwnPhoto(uri) || uri.startsWith(SAMPLE_PHOTOS);

async function readFile({ uri }: UploadItem) {
  const name = nameOfOwnPhoto(uri);
  const file = name
    ? await readPicture(name)
    : await http.request(uri).then((response) => (response.ok ? response.blob() : undefined));
  if (!file) throw new ShopRefusal('PHOTO_IS_GONE', 'The photo is no longer in this browser');
  return file;
}

async function shrink(file: Blob, item: UploadItem, quality: number) {
  const { runInWorker } = await import('../photoLibrary/browser/runInWorker');
  const { width = 0, height = 0, originalWidth, originalHeight } = item;
  const original = { width: originalWidth, height: originalHeight };
  return runInWorker('shrinkPicture', { file, original, width, height, quality: quality / 100 });
}

/** What would arrive in less goes as it is: to make it smaller takes about as long. */
const SHRINKING_TIME = 200;
/** Milliseconds that a byte of the last photo took, the shop's answer included. */
let timePerByte = Number.POSITIVE_INFINITY;

const prepare: PreparePhoto = async (item, { jpegCompression }) => {
  if (!isOnDevice(item.uri)) return undefined;
  const file = await readFile(item);
  const isQuick = file.size * timePerByte < SHRINKING_TIME;
  if (isQuick || !isToBeShrunk(item)) return file;
  // A picture that is too much for the browser's memory goes as it is.
  return shrink(file, item, jpegCompression).catch(() => file);
};

/** Whether the browser's login cookie is known to be this customer's. */
let isCookieOwn = false;

async function renewCookie({ renewLogin }: UploaderConfig) {
  if (isCookieOwn || !renewLogin) return;
  isCookieOwn = await renewLogin();
  if (!isCookieOwn) throw new TypeError('Network request failed');
}

const send: SendPhoto = async (item, config, signal, prepared = prepare(item, config)) => {
  await renewCookie(config);
  const picture = await prepared;
  if (!picture) return ask(config.importFromUrlEndpoint, { ...importRequest(item), signal });
  const body = new FormData();
  body.append('file', picture);
  for (const [field, value] of Object.entries(notesOf(item))) body.append(field, value);
  const startedAt = Date.now();
  const result = await ask(config.uploadEndpoint, { body, signal });
  timePerByte = (Date.now() - startedAt) / picture.size;
  return result;
};

export const uploader: Uploader = createUploader({ send, prepare, keyStore, connectivity });
