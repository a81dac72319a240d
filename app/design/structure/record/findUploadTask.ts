import type { UploadTask } from '../../../state/backgroundUpload';
import { namesOfPhoto } from './photoIdentity';
import type { SourcePhoto } from './SourcePhoto';

type Tasks = Record<string, UploadTask>;

const indexes = new WeakMap<Tasks, Map<string, string[]>>();

/**
 * The keys of the tasks that upload what lies at the address: a key also names a size, and there may be
 * several.
 */
export function findUploadKeys(tasks: Tasks | null | undefined, uri?: string | null): string[] {
  if (!tasks || !uri) return [];
  let keys = indexes.get(tasks);
  if (!keys) {
    keys = new Map();
    for (const [key, task] of Object.entries(tasks)) {
      const photo = task.uri ?? key;
      keys.set(photo, [...(keys.get(photo) ?? []), key]);
    }
    indexes.set(tasks, keys);
  }
  return keys.get(uri) ?? [];
}

export const findUploadKey = (tasks: Tasks | null | undefined, uri?: string | null) =>
  findUploadKeys(tasks, uri)[0];

/** Also of tasks that began when the photo had another address. */
export const findUploadKeysOfPhoto = (tasks: Tasks | null | undefined, photo: SourcePhoto) =>
  namesOfPhoto(photo).flatMap((name) => findUploadKeys(tasks, name));

export const findUploadTask = (tasks: Tasks | null | undefined, uri?: string | null) =>
  tasks?.[findUploadKey(tasks, uri) ?? ''];
