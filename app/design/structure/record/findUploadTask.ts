import type { UploadTask } from '../../../state/backgroundUpload';

type Tasks = Record<string, UploadTask>;

const indexes = new WeakMap<Tasks, Map<string, string>>();

/** The key of the task that uploads the photo. Keys also name a size, so not all are the uri. */
export function findUploadKey(tasks: Tasks | null | undefined, uri?: string | null) {
  if (!tasks || !uri) return undefined;
  if (tasks[uri]) return uri;
  let keys = indexes.get(tasks);
  if (!keys) {
    keys = new Map();
    for (const [key, task] of Object.entries(tasks)) {
      if (task.uri && !keys.has(task.uri)) keys.set(task.uri, key);
    }
    indexes.set(tasks, keys);
  }
  return keys.get(uri);
}

export const findUploadTask = (tasks: Tasks | null | undefined, uri?: string | null) =>
  tasks?.[findUploadKey(tasks, uri) ?? ''];
