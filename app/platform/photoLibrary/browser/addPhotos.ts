import type { AddedPhotos, RefusalReason } from '../types';
import { startPhotoWorker } from './photoWorker';
import { runInWorker } from './runInWorker';

/** What systems leave in every folder. */
const CLUTTER = /^\.|^(thumbs\.db|desktop\.ini)$/i;

/** The folder that directly holds the file. */
const albumOf = (file: File) => file.webkitRelativePath.split('/').at(-2);

/** A file that is no photo never stops the others. */
export async function addPhotos(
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
  let done = 0;
  const results = await Promise.all(
    wanted.map(async (file) => {
      const result = await runInWorker('addPhotoFile', { file, album: albumOf(file) }).catch(
        (): RefusalReason => 'broken',
      );
      done++;
      onProgress?.(done, wanted.length);
      return { name: file.name, result };
    }),
  );
  return {
    photos: results.flatMap(({ result }) => (typeof result === 'string' ? [] : [result])),
    refused: results.flatMap(({ name, result }) =>
      typeof result === 'string' ? [{ name, reason: result }] : [],
    ),
  };
}
