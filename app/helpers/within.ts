import { delay } from './delay';

/** Fails when there is no answer after so many milliseconds, so that nobody waits for ever. */
export const within = <T>(milliseconds: number, answer: Promise<T>): Promise<T> =>
  Promise.race([
    answer,
    delay(milliseconds).then((): never => {
      throw new Error('');
    }),
  ]);

/** How long people look at a page that shows nothing yet. */
export const PATIENCE = 15_000;
