import type { PageMemory } from './types';

export type * from './types';

/** Only a browser loads a running app again. */
export const pageMemory = {
  keep(_text: string) {},
  recall: (): string | null => null,
} satisfies PageMemory;
