import { preparePhoto } from './preparePhoto';
import { shrinkPicture } from './shrinkPicture';

const tasks = { preparePhoto, shrinkPicture };

export type Tasks = typeof tasks;

/** Runs in a thread of its own: pictures are read and drawn here, so that the page never waits. */
self.onmessage = async ({ data: { task, order } }) => {
  try {
    self.postMessage({ answer: await tasks[task as keyof Tasks](order) });
  } catch (failure) {
    self.postMessage({ failure: String((failure as Error)?.message ?? failure) });
  }
};
