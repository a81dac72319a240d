/*
 * Turns the first page of a spread into the page record that the app edits. Media elements are
 * split into texts and pictures, and the frames, settings, placements and images are all derived
 * from those two lists, so their order ties the results together. The content boxes give the page
 * its visible size, and on a cover they also give the offset that is taken off each frame. Whether
 * the page belongs to a book decides which schemas are searched, how wide the page counts and how
 * the width of a text is judged.
 */
import { uuid } from '../../../helpers/uuid';
import { DEFAULT_PRINT_SAFETY_MARGIN } from '../../../products/paperFormats';
import { generateSchemaLayouts } from '../../layouts/generateSchemaLayouts';
import type { LayoutSchema } from '../../layouts/LayoutSchema';
import { findSchemaByName } from '../../layouts/tables/photobookSchemas';
import {
  findWallartSchemaByName,
  WALL_ART_LAYOUT_SCHEMAS,
} from '../../layouts/tables/wallArtSchemas';
import type {
  DesignImage,
  ImagePlacement,
  LayoutFrame,
  PageFormat,
  PageGroups,
  PageLayout,
  PageRecord,
  TextFrameSettings,
} from '../../structure/record/DesignStructure';
import { getConvertedLineHeight } from '../../structure/record/geometry';
import { TEXT_FORMATTING } from '../formatConstants';
import { numberOf } from '../numberOf';
import { positionFromMedia } from '../positionFromMedia';
import { getCoverOffset, getFoldedArea } from './contentBoxes';
import { readLineHeight } from './lineHeights';
import type { MediaElement, Spread, SpreadFlags, SpreadPage } from './SpreadDocument';

/**
 * Its flag changes two things about texts: how their line height is read and, outside books, how
 * their fixed width is decided.
 */
export interface SpreadReadOptions {
  /** A customer's saved design, which this app wrote, and not a template of the shop. */
  isOwnDocument?: boolean;
}

/** The first page speaks for its whole spread. */
export const mergeSpreadIntoFirstPage = (
  pages: readonly SpreadPage[],
  { canAddAfter, canRemove, isTemplate, name }: Omit<Spread, 'pages'>,
): SpreadPage & SpreadFlags => ({ ...pages[0]!, canAddAfter, canRemove, isTemplate, name });

/**
 * Only the left edge is shifted, because the front panel of a cover is offset sideways. The writer
 * adds the same offset back, so both must take it from the same box.
 */
const readFrame = (element: MediaElement, offset: number): LayoutFrame => ({
  name: element.name,
  type: element.type,
  left: numberOf(element.x) - offset,
  top: numberOf(element.y),
  width: numberOf(element.width),
  height: numberOf(element.height),
  zIndex: element.zIndex,
  foil: false,
  uuid: element.uuid,
  rotationAngle: element.r,
  personalizationLocked: element.personalizationLocked,
});

/**
 * Whether the text keeps its width. The document doesn't say, but a text that the customer added hugs its
 * words, and would break when another device needs a hair more for them.
 */
function hasFixedWidth({ width, height, locked, extra = {} }: MediaElement, lineHeight = 100) {
  const { text = '', fontFamily, fontSize = 0 } = extra;
  // Estimates how many lines fit in the element's height. If one line is 9.2 high, a height of
  // 18.4 gives 2, which is more than the single line of "Us", so that text was wrapped and keeps
  // its width.
  const lines = height / (getConvertedLineHeight(fontFamily, fontSize, lineHeight, 100) / 100);
  // A width of zero is never fixed, and a locked text with a width always is. Rounding absorbs
  // small differences in measured height.
  return !!numberOf(width) && (!!locked || Math.round(lines) > text.split('\n').length);
}

function readTextSettings(
  element: MediaElement,
  { isOwnDocument }: SpreadReadOptions,
  isBook: boolean,
): TextFrameSettings {
  const { extra = {} } = element;
  // Converted to per cent first, because the line count in hasFixedWidth needs it in that unit.
  const lineHeight = readLineHeight(extra.lineHeight, isOwnDocument);
  return {
    content: extra.text,
    defaultContent: '',
    fixedWidth:
      isOwnDocument && !isBook ? hasFixedWidth(element, lineHeight) : !!numberOf(element.width),
    fontSize: extra.fontSize,
    fontFamily: extra.fontFamily,
    lineHeight,
    horizontalAlignment: extra.textAlign,
    verticalAlignment: 'center',
    color: element.fill,
    rotationAngle: numberOf(element.r),
    defaultSettings: true,
    hasLocationMark: false,
    textFormatting: [
      ...(extra.underline ? [TEXT_FORMATTING.UNDERLINE] : []),
      ...(extra.italic ? [TEXT_FORMATTING.ITALIC] : []),
    ],
    fontWeight: extra.fontWeight,
    underline: extra.underline,
    italic: extra.italic,
    linethrough: extra.linethrough,
    textDirection: extra.textDirection,
    sx: element.sx,
    sy: element.sy,
    px: element.px,
    py: element.py,
    pr: element.pr,
    locked: element.locked,
    path: element.path,
    flipX: element.flipX,
    flipY: element.flipY,
  };
}

/**
 * Media is left out here because it lives on as frames, texts and images. The page's own size and
 * names go into extraMobileParam, from which writeSpreadDocument takes them back when it saves.
 */
const readGroups = ({ groups, width, height, spread, name }: SpreadPage): PageGroups => ({
  mediabox: groups?.mediabox,
  ...(groups?.blank && { blank: groups.blank }),
  ...(groups?.bleed && { bleed: groups.bleed }),
  ...(groups?.content && { content: groups.content }),
  ...(groups?.diecut !== undefined && { diecut: groups.diecut }),
  extraMobileParam: { width, height, spread, name },
});

function readFormat(
  page: SpreadPage,
  isBook: boolean,
  isCover: boolean,
  schema?: LayoutSchema,
): PageFormat & { bleed: number } {
  const bleed = numberOf(page.groups?.bleed?.[0]?.thickness);
  const useBleed = !!schema?.params.useBleed;
  // With a known schema that doesn't use the bleed, an inner page counts only its boxes of type
  // 'area'. The filter also makes a new array, so the push below leaves the document's own list
  // alone.
  const boxes = (page.groups?.content ?? []).filter(
    ({ type }) => !schema || useBleed || isCover || type === 'area',
  );
  // Without a usable box the page less its bleed stands in: 206 by 156 with a bleed of 3 gives 200
  // by 150. This also keeps Math.min below from running on an empty list, which would give
  // Infinity.
  if (boxes.length === 0) {
    const { width, height } = page;
    boxes.push({ x: bleed, y: bleed, width: width - 2 * bleed, height: height - 2 * bleed });
  }
  // The visible area is the smallest rectangle around the boxes that are left, gaps between them
  // included.
  const left = Math.min(...boxes.map(({ x }) => x));
  const top = Math.min(...boxes.map(({ y }) => y));
  const width = Math.max(0, ...boxes.map((box) => box.x + box.width)) - left;
  const height = Math.max(0, ...boxes.map((box) => box.y + box.height)) - top;
  // An inner page of a book is a whole spread, and its box one of the two halves.
  const isHalf = isBook && !isCover && !useBleed;
  // For an inner book page with a box 200 wide, the visible width is 400; the height is not
  // doubled.
  return {
    visible_width: isHalf ? 2 * width : width,
    visible_height: height,
    bleed,
    printSafetyMargin: DEFAULT_PRINT_SAFETY_MARGIN,
  };
}

/** Makes the page of a spread from its first page. `images` are those of the whole document. */
export function buildPageFromSpreadPage(
  index: number,
  page: SpreadPage & SpreadFlags,
  images: readonly DesignImage[],
  isBook = true,
  options: SpreadReadOptions = {},
): PageRecord {
  // Position alone makes a page the cover, which is why the back cover is also built with index 0.
  const isCover = isBook && index === 0;
  const type = isCover ? 'cover' : 'inner';
  const { layoutSchemaName = '' } = page;
  const schema = (isBook ? findSchemaByName : findWallartSchemaByName)(layoutSchemaName);
  const groups = readGroups(page);
  const format = readFormat(page, isBook, isCover, schema);

  const media = page.groups?.media ?? [];
  // Texts come before pictures in the frames, each group in document order. The n-th text setting
  // belongs to the n-th text frame, and likewise for pictures, so a change to either filter or to
  // the order must be made for all the lists.
  const texts = media.filter((element) => element.type === 'text');
  const pictures = media.filter((element) => element.type !== 'text');
  const offset = isCover ? getCoverOffset(groups) : 0;

  const layout: PageLayout = {
    foldedArea: getFoldedArea(groups),
    type,
    frames: [...texts, ...pictures].map((element) => readFrame(element, offset)),
    width: page.width,
    height: page.height,
  };
  if (!isBook) {
    const { layouts } = generateSchemaLayouts(
      format,
      { type, groups },
      undefined,
      WALL_ART_LAYOUT_SCHEMAS,
    );
    // Only a generated layout with the page's schema name passes on its name and bleed setting;
    // otherwise the layout keeps just what was read from the document.
    const known = layouts.find(({ name }) => name === layoutSchemaName);
    if (known) Object.assign(layout, { useBleed: known.useBleed, name: known.name });
  }

  // Placements and images are mapped from the same list of pictures, so imageIdx n points to image
  // n. Ids are compared as strings, so 12 and "12" match, and a picture without a match gets a
  // sample entry to keep the positions aligned.
  return {
    backgroundImages: [],
    foregroundImages: [],
    frameImageMap: pictures.map(
      (element, imageIdx): ImagePlacement => ({
        imageIdx,
        position: positionFromMedia(element),
        zIndex: numberOf(element.zIndex),
      }),
    ),
    frameTextMap: texts.map((element) => readTextSettings(element, options, isBook)),
    layout,
    groups,
    type,
    format,
    images: pictures.map(
      ({ imageId, locked }) =>
        images.find((image) => String(image.imageId) === String(imageId)) ?? {
          isSample: true,
          uri: '',
          width: null,
          height: null,
          isLocked: locked,
        },
    ),
    uuid: uuid(),
    backgroundColor: 'white',
    isTemplate: page.isTemplate,
    canAddAfter: page.canAddAfter,
    canRemove: page.canRemove,
    layoutSchemaName: page.layoutSchemaName,
  };
}
