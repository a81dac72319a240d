import type { PageRecord } from './DesignStructure';

/** A book's title in one line, as its cover has it. */
export const getCoverTitleText = (page?: Pick<PageRecord, 'frameTextMap'> | null) =>
  (page?.frameTextMap?.[0]?.content ?? '')
    .split('\n')
    .filter((line) => line.trim())
    .join(' ');
