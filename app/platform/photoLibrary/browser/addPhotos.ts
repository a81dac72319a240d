import type { AddedPhotos, LibraryPhoto, RefusalReason } from '../types';
import { type Owner, storePhoto } from './photoTable';
import { startPhotoWorker } from './photoWorker';
import { runInWorker } from './runInWorker';

/** What systems leave in every folder. */
const CLUTTER = /^\.|^(thumbs\.db|desktop\.ini)$/i;

/** The folder that directly holds the file. */
const albumOf = (file: File) => file.webkitRelativePath.split('/').at(-2);

async function addPhoto(file: File, getOwner: () => Owner): Promise<LibraryPhoto | RefusalReason> {
  const result = await runInWorker('preparePhoto', file).catch((): RefusalReason => 'broken');
  if (typeof result === 'string') return result;
  const { photo, pictures } = result;
  try {
    await storePhoto({ ...photo, album: albumOf(file), owner: getOwner() }, pictures);
    return photo;
  } catch (failure) {
    return (failure as Error)?.name === 'QuotaExceededError' ? 'noRoom' : 'broken';
  }
}

/** A file that is no photo never stops the others. */
export async function addPhotos(
  getCurrentOwner: () => Owner,
  files: readonly File[],
  onProgress?: (done: number, total: number) => void,
): Promise<AddedPhotos> {
  const wanted = files.filter(({ name }) => !CLUTTER.test(name));
  if (wanted.length === 0) return { photos: [], refused: [] };
  try {
    await startPhotoWorker();
  } catch {
    return { photos: [], refused: wanted.map(({ name }) => ({ name, reason: 'notKept' })) };
  }
  // So that the browser asks before it clears them to make room. Most decide by themselves.
  navigator.storage?.persist?.().catch(() => {});
  // Thousands take minutes: a guest may log in meanwhile, and whoever began may be gone.
  let owner: Owner;
  const getOwner = () => {
    owner ??= getCurrentOwner();
    return owner;
  };
  getOwner();
  let done = 0;
  const results = await Promise.all(
    wanted.map(async (file) => {
      const result = await addPhoto(file, getOwner);
      done++;
      onProgress?.(done, wanted.length);
      return { name: file.name, result };
    }),
  );
  const photos = results.flatMap(({ result }) => (typeof result === 'string' ? [] : [result]));
  return {
    // Several files may hold the same photo.
    photos: [...new Map(photos.map((photo) => [photo.uri, photo])).values()],
    refused: results.flatMap(({ name, result }) =>
      typeof result === 'string' ? [{ name, reason: result }] : [],
    ),
  };
}
