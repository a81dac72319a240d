import { createSelector } from '@reduxjs/toolkit';
import type { UploadStatusPayload, UploadTask } from './backgroundUpload';

/** A photo as the shop's gallery stored it. */
export interface UploadedImageData {
  pid: number;
  previewUrl: string;
  width?: number;
  height?: number;
}

export const isUploadTaskFinished = (task?: UploadTask | null) =>
  task?.state === 'completed' && !!task.result?.id && !!task.result.url;

/** One record a task, so that whoever holds it sees whether it changed. */
const dataOfTask = new WeakMap<UploadTask, UploadedImageData>();

function toImageData(task: UploadTask) {
  let data = dataOfTask.get(task);
  if (!data) {
    const { id, url, ow, oh } = task.result!;
    data = { pid: id!, previewUrl: url!, width: ow, height: oh };
    dataOfTask.set(task, data);
  }
  return data;
}

/** The finished uploads, by upload key. */
export const uploadedImagesSelector = createSelector(
  [(state: { backgroundUpload: UploadStatusPayload }) => state.backgroundUpload.tasks],
  (tasks): Record<string, UploadedImageData> =>
    Object.fromEntries(
      Object.entries(tasks ?? {})
        .filter(([, task]) => isUploadTaskFinished(task))
        .map(([key, task]) => [key, toImageData(task)]),
    ),
);
