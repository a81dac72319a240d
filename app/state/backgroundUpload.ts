import { createAction, createReducer, original } from '@reduxjs/toolkit';
import isEqual from 'fast-deep-equal';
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

/** A task that says nothing new stays the same object, so that nobody has to look at it again. */
function mergeTask(known: UploadTask | undefined, reported: UploadTask): UploadTask {
  // Some uploaders report what they were given, and an access token is none of the store's.
  const { credentials: _, ...task } = reported as UploadTask & { credentials?: unknown };
  // A late report about a new attempt must not hide the failure; only success does.
  if (known?.state === 'failed' && task.state !== 'completed') task.state = 'failed';
  return isEqual(known, task) ? (known as UploadTask) : task;
}

function mergeStatus(state: UploadStatusPayload, payload: UploadStatusPayload) {
  const reported = Object.entries(payload.tasks ?? {}).map(
    ([key, task]) => [key, mergeTask(state.tasks[key], task)] as const,
  );
  const isNew = reported.some(([key, task]) => task !== state.tasks[key]);
  const tasks = isNew ? { ...state.tasks, ...Object.fromEntries(reported) } : state.tasks;
  const next: UploadStatusPayload = { ...payload, tasks };
  return isEqual({ ...state, tasks: 0 }, { ...next, tasks: 0 }) && !isNew ? state : next;
}

export const backgroundUploadReducer = createReducer(defaultState, (builder) =>
  builder
    .addCase(backgroundUploadStateUpdate, (state, { payload }) =>
      mergeStatus(original(state) as UploadStatusPayload, payload),
    )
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
