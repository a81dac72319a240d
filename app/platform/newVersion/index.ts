import { links } from '../links';
import type { NewVersion } from './types';

export type * from './types';

export const newVersion = {
  isHere: (): boolean => false,
  get: (storePage) => links.open(storePage),
} satisfies NewVersion;
