import { DEFAULT_PRINT_SAFETY_MARGIN } from '../../../products/paperFormats';
import type { DefaultTextSettings, TextFrameSettings } from './DesignStructure';

export const WHITE_COLOR = '#ffffff';
export const BLACK_COLOR = '#000000';
export const INNER_PAGE_TEXT_COLOR = '#7c7c7b';

export const DEFAULT_FONT_COLOR = BLACK_COLOR;
export const DEFAULT_FONT_SIZE_FLIPBOOK = 26;
export const DEFAULT_SIZE_SMALL_FLIPBOOK = 16;
/** Of a text that the customer adds in the general editor. */
export const defaultFontSize = 21;

/** Millimetres that a cover's texts keep from its edges. */
export const DEFAULT_COVER_MARGIN = 7;
/** For a layout that runs into the bleed, and for one that does not. */
export const DEFAULT_COVER_MARGIN_FRAME = DEFAULT_COVER_MARGIN + 4 * DEFAULT_PRINT_SAFETY_MARGIN;
export const DEFAULT_COVER_MARGIN_FRAME2 = DEFAULT_COVER_MARGIN + 2 * DEFAULT_PRINT_SAFETY_MARGIN;
/** Within the media box of a cover that the shop keeps as a spread. */
export const DEFAULT_COVER_MARGIN_FRAME_TEXT = 4;

const base = {
  fontFamily: 'OpenSans-Regular',
  color: INNER_PAGE_TEXT_COLOR,
  lineHeight: 100,
  fixedWidth: true,
  alignment: { vertical: 'top', horizontal: 'center' },
};

export const getCoverTextFrameSettings = (isSmall = false): DefaultTextSettings => ({
  ...base,
  fontSize: isSmall ? 25 : 45,
  color: WHITE_COLOR,
});

export const getInnerTextFrameSettings = (isSmall = false): DefaultTextSettings => ({
  ...base,
  fontSize: isSmall ? DEFAULT_SIZE_SMALL_FLIPBOOK : DEFAULT_FONT_SIZE_FLIPBOOK,
});

export const getMugTextFrameSettings = (): DefaultTextSettings => ({
  ...base,
  fontSize: 16,
  alignment: { vertical: 'center', horizontal: 'center' },
});

export const makeTextFrameSettings = (
  record: TextFrameSettings,
  settings: DefaultTextSettings,
  locked?: boolean,
): TextFrameSettings => ({
  fontFamily: settings.fontFamily,
  fontSize: settings.fontSize,
  lineHeight: settings.lineHeight,
  verticalAlignment: settings.alignment.vertical,
  horizontalAlignment: settings.alignment.horizontal,
  locked,
  fixedWidth: !!settings.fixedWidth,
  defaultSettings: record.defaultSettings !== false,
  color: settings.color || BLACK_COLOR,
  ...record,
});
