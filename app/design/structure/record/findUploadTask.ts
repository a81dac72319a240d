import type { UploadTask } from '../../../state/backgroundUpload';

type Tasks = Record<string, UploadTask>;

const indexes = new WeakMap<Tasks, Map<string, string[]>>();

/** The keys of the tasks that upload the photo: a key also names a size, and there may be several. */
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

export const findUploadTask = (tasks: Tasks | null | undefined, uri?: string | null) =>
  tasks?.[findUploadKey(tasks, uri) ?? ''];
