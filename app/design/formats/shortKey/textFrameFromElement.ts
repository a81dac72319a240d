/*
 * Turns a stored text element into the settings of a text frame. Content, font, size, colour, line
 * height and formatting are read out of the markup in `v`, while alignment, rotation and flags
 * come from the element's own fields. The frame's position is not part of the result.
 */
import type { TextFrameSettings } from '../../structure/record/DesignStructure';
import { BLACK_COLOR } from '../../structure/record/textDefaults';
import { numberOf } from '../numberOf';
import { isSet, type ShortKeyElement } from './ShortKeyPage';
import {
  getFontColor,
  getFontFamily,
  getFontSize,
  getLineHeight,
  getTextFormatting,
  hasLocationMark,
  unwrapFormattedText,
} from './textMarkup';

/**
 * A missing or empty list becomes undefined.
 */
export const parseBirthPosterTextFields = (fields: ShortKeyElement['plva']) =>
  fields?.length ? fields.map(({ p, v }) => ({ key: p, value: v })) : undefined;

/**
 * Where the markup names no colour or line height, black and 100 per cent apply; a missing font or
 * size stays undefined.
 */
export const textFrameFromElement = ({ v, ...element }: ShortKeyElement): TextFrameSettings => ({
  content: unwrapFormattedText(v),
  defaultContent: element.dv ?? undefined,
  fixedWidth: isSet(element.fw),
  fontSize: getFontSize(v) ?? undefined,
  color: getFontColor(v) ?? BLACK_COLOR,
  foil: isSet(element.foil),
  fontFamily: getFontFamily(v) ?? undefined,
  lineHeight: getLineHeight(v) ?? 100,
  horizontalAlignment: element.ha ?? undefined,
  verticalAlignment: element.va ?? undefined,
  rotationAngle: numberOf(element.r),
  defaultSettings: true,
  hasLocationMark: hasLocationMark(v),
  textFormatting: getTextFormatting(v),
  birthPosterTextFormat: element.plv,
  birthPosterTextFields: parseBirthPosterTextFields(element.plva),
});
