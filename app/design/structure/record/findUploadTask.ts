import type { UploadTask } from '../../../state/backgroundUpload';

type Tasks = Record<string, UploadTask>;

const indexes = new WeakMap<Tasks, Map<string, UploadTask>>();

/** The task that uploads the photo. Its key also names a size, so the key is not always the uri. */
export function findUploadTask(tasks: Tasks | null | undefined, uri?: string | null) {
  if (!tasks || !uri) return undefined;
  let byUri = indexes.get(tasks);
  if (!byUri) {
    byUri = new Map();
    for (const task of Object.values(tasks)) {
      if (task.uri && !byUri.has(task.uri)) byUri.set(task.uri, task);
    }
    indexes.set(tasks, byUri);
  }
  return tasks[uri] ?? byUri.get(uri);
}
