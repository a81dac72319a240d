import { uuid } from '../../../helpers/uuid';
import { ProductType } from '../../../products/ProductType';
import type { PageRecord, TextFrameSettings } from '../record/DesignStructure';
import { replaceAt } from '../record/records';
import { updatePageFrameText } from './updateFrameText';

// Address labels and place cards are made of labels: each is a page, with its lines in its first text.

export const ADDRESS_LABEL_TEXT_FIELD_COUNT = 6;
export const PLACE_CARD_TEXT_FIELD_COUNT = 1;

/** How many lines can be typed. */
export const getLabelTextFieldCount = (type: ProductType) =>
  type === ProductType.AddressLabelSticker
    ? ADDRESS_LABEL_TEXT_FIELD_COUNT
    : PLACE_CARD_TEXT_FIELD_COUNT;

/** What somebody has written on a label; the template's own words don't count. */
export function splitLabelText({ frameTextMap }: Pick<PageRecord, 'frameTextMap'>): string[] {
  const { content, defaultContent } = frameTextMap[0] ?? {};
  return content && content !== defaultContent ? content.split('\n') : [];
}

/** The lines with one of them changed; lines that are missing before it are empty. */
export const changeLine = (lines: readonly string[], index: number, text: string) =>
  replaceAt(
    Array.from({ length: Math.max(lines.length, index + 1) }, (_, at) => lines[at] ?? ''),
    index,
    text,
  );

export const writeLabel = (page: PageRecord, lines: readonly string[]) =>
  updatePageFrameText(page, 0, { content: lines.join('\n') });

export const resetPageTexts = (page: PageRecord): PageRecord => ({
  ...page,
  frameTextMap: page.frameTextMap.map((text) => ({ ...text, content: text.defaultContent })),
});

/** One more label like this one, with the template's words. */
export const createLabel = (page: PageRecord): PageRecord => ({
  ...resetPageTexts(page),
  uuid: uuid(),
});

export const applyTextSettingsToAllPages = (
  pages: readonly PageRecord[],
  settings: Partial<TextFrameSettings>,
) =>
  pages.map((page) =>
    page.frameTextMap.reduce(
      (styled, _text, index) => updatePageFrameText(styled, index, settings),
      page,
    ),
  );
