import type {
  LayoutFrame,
  PageFormat,
  TextFrameSettings,
} from '../../structure/record/DesignStructure';
import type { ShortKeyElement } from './ShortKeyPage';
import { wrapPlainText } from './textMarkup';

const TEXT_LAYER = 900;

/** A centred text whose width follows its words gets the page's printable width. */
function widen(frame: LayoutFrame, { visible_width, bleed = 0, printSafetyMargin }: PageFormat) {
  const { left, width } = frame;
  if (Math.round(2 * left + width) !== visible_width + 2 * bleed) return { x: left, w: width };
  const w = visible_width - 2 * (bleed + printSafetyMargin);
  return { x: (visible_width - w) / 2 + printSafetyMargin, w };
}

/** A text lying on its side is aligned along the frame's height. */
function getMarkupAlignment(text: TextFrameSettings) {
  const isOnItsSide = (text.rotationAngle ?? 0) % 180 !== 0;
  if (isOnItsSide && text.verticalAlignment === 'top') return 'left';
  if (isOnItsSide && text.verticalAlignment === 'bottom') return 'right';
  return text.horizontalAlignment;
}

/**
 * A text as the shop keeps and draws it. With a page's format, a centred text without a fixed width
 * may take the whole width of the page.
 */
export function buildBackendTextElement(
  frame: LayoutFrame,
  text: TextFrameSettings,
  pageFormat?: PageFormat | null,
): ShortKeyElement {
  const { content = '' } = text;
  const isWidened = pageFormat && !text.fixedWidth;
  const { x, w } = isWidened ? widen(frame, pageFormat) : { x: frame.left, w: frame.width };
  return {
    t: 'text',
    w,
    h: frame.height,
    x,
    y: frame.top,
    ha: text.horizontalAlignment,
    va: text.verticalAlignment,
    fw: !!text.fixedWidth,
    v: wrapPlainText(content, {
      ...text,
      textAlign: getMarkupAlignment(text),
      hasLocationMark: !!text.hasLocationMark && !!content,
    }),
    r: text.rotationAngle || 0,
    zi: TEXT_LAYER,
    foil: text.foil ? 1 : 0,
    plv: text.birthPosterTextFormat,
    plva: text.birthPosterTextFields?.length
      ? text.birthPosterTextFields.map(({ key, value }) => ({ p: key, v: value }))
      : undefined,
  };
}
