import { createAction, createReducer } from '@reduxjs/toolkit';
import { logoutUser } from './user';

export type UploadTaskState =
  | 'queued'
  | 'fetching'
  | 'uploading'
  | 'retry'
  | 'cancelling'
  | 'cancelled'
  | 'completed'
  | 'failed'
  | 'unknown';

/** A photo on its way to the shop's gallery. */
export interface UploadTask {
  state: UploadTaskState;
  /** The picture as the gallery stored it, with its width and height. */
  result?: { id?: number; url?: string; ow?: number; oh?: number };
  customerDesignId?: number | string | null;
  uri?: string;
  error?: unknown;
}

/** What the uploader reports: all of its tasks, or only those that changed. */
export interface UploadStatusPayload {
  activeTasks: number;
  queuedTasks: number;
  uncompletedTasks: number;
  tasks: Record<string, UploadTask>;
}

/** The uploader's tasks, kept so that a photo is not uploaded again after a restart. */
export const defaultState: UploadStatusPayload = {
  activeTasks: 0,
  queuedTasks: 0,
  uncompletedTasks: 0,
  tasks: {},
};

export const actionClearUploads = createAction('backgroundUpload/RESET');
export const backgroundUploadStateUpdate =
  createAction<UploadStatusPayload>('backgroundUpload/UPDATE');
export const backgroundUploadRemove = createAction<{ keys: string[] }>('backgroundUpload/REMOVE');
/** Asks for the designs in the basket to be saved; `resolve` hears whether they were. */
export const backgroundUploadCheck = createAction<{ resolve?: (isSaved: boolean) => void }>(
  'backgroundUpload/CHECK',
);
export const cleanUpOnStart = createAction('backgroundUpload/CLEAN_UP_ON_START');

export const backgroundUploadReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(backgroundUploadStateUpdate, (state, { payload }) => {
      const tasks = { ...state.tasks };
      for (const [key, task] of Object.entries(payload.tasks ?? {})) {
        // A late report about a new attempt must not hide the failure; only success does.
        const hasFailed = tasks[key]?.state === 'failed' && task.state !== 'completed';
        tasks[key] = hasFailed ? { ...task, state: 'failed' } : task;
      }
      return { ...payload, tasks };
    })
    .addCase(backgroundUploadRemove, (state, { payload }) => {
      for (const key of payload.keys) delete state.tasks[key];
    })
    .addCase(cleanUpOnStart, (state) => ({
      ...defaultState,
      tasks: Object.fromEntries(
        Object.entries(state.tasks ?? {}).filter(
          ([, task]) => ['completed', 'failed'].includes(task.state) || task.result,
        ),
      ),
    }))
    .addCase(actionClearUploads, () => defaultState)
    .addCase(logoutUser, () => defaultState),
);
