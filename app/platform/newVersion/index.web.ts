import type { NewVersion } from './types';

export type * from './types';

const navigationOfPage = () =>
  performance.getEntriesByType?.('navigation')[0] as PerformanceNavigationTiming | undefined;

export const newVersion = {
  isHere: () => navigationOfPage()?.type === 'reload',
  get: async () => location.reload(),
} satisfies NewVersion;
