import type { PageRecord, TextFrameSettings } from './DesignStructure';

const linesOf = (text: string) => text.split('\n').map((line) => line.trim());

/** Whether the text is still the sample that its frame came with. */
export function isPlaceholderText(settings?: TextFrameSettings | null) {
  const { content, defaultContent } = settings ?? {};
  if (!content?.trim()) return false;
  if (content === defaultContent) return true;
  return linesOf(content).join('\n') === linesOf(defaultContent ?? '').join('\n');
}

/** Whether somebody wrote it. */
export const isTypedText = (settings?: TextFrameSettings | null) =>
  !!settings?.content?.trim() && !isPlaceholderText(settings);

export const countTypedTexts = (page?: Pick<PageRecord, 'frameTextMap'> | null) =>
  page?.frameTextMap?.filter(isTypedText).length ?? 0;

/** Whether the page says something, or will again in a layout with room for its caption. */
export const hasTypedText = (page: Pick<PageRecord, 'frameTextMap' | 'savedCaption'>) =>
  countTypedTexts(page) > 0 || !!page.savedCaption?.trim();
