import type { TextKey } from '../translations/en-XX';
import { tr } from './tr';

/** Texts that have a row of their own for one, beside the one for many. */
type CountedKey = TextKey extends infer K
  ? K extends `${infer Many}.single`
    ? Many
    : never
  : never;

/** "Add 1 photo", "Add 2 photos"; the number itself is one of the `params`. */
export const trCount = (key: CountedKey, count: number, params?: Record<string, unknown>) =>
  tr(count === 1 ? `${key}.single` : (key as TextKey), params);
