import type { PageRecord } from '../record/DesignStructure';

const isBlank = ({ frameImageMap, frameTextMap, foregroundImages }: PageRecord) =>
  !frameImageMap?.length && !frameTextMap?.length && !foregroundImages?.length;

/** Whether the design would be printed without anything of the customer's, or with a sample. */
export const isDesignBlank = (pages: readonly PageRecord[]) =>
  pages.every(isBlank) || pages.some(({ images }) => images?.some(({ isSample }) => isSample));
