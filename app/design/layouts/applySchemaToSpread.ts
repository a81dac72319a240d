/*
 * Turns a layout schema into sample photos and texts on a spread. The content boxes of all pages
 * are joined into one area, the schema's grid is stretched over it, and each resulting frame
 * becomes a locked element with a running number. That number sets both name and stacking order,
 * so the order of the cells in the schema matters. Coordinates are measured from the spread's
 * corner throughout, which lets the first page hold elements that lie on the second.
 */
import { uuid } from '../../helpers/uuid';
import { WALL_ART_CONTENT_BOX } from '../formats/spread/contentBoxes';
import type { MediaElement, Spread } from '../formats/spread/SpreadDocument';
import type { FrameType, PageBox } from '../structure/record/DesignStructure';
import { BLACK_COLOR } from '../structure/record/textDefaults';
import { type LayoutSchema, placeCells } from './LayoutSchema';

/**
 * Content areas and frames share this shape, so an area's corner can be added straight to a
 * frame's position.
 */
interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface TextStyle {
  bold: boolean;
  italic: boolean;
  underline: boolean;
  stroked: boolean;
  fontFamily: string;
  fontSize: number;
  color: string;
  lineHeight: number;
  textAlign: string;
  textDirection: string;
  angle: number;
}

export const DEFAULT_TEXT_STYLE: TextStyle = {
  bold: false,
  italic: false,
  underline: false,
  stroked: false,
  fontFamily: 'DidactGothic-Regular',
  fontSize: 26,
  color: BLACK_COLOR,
  lineHeight: 1,
  textAlign: 'left',
  textDirection: '',
  angle: 0,
};

/**
 * Numbers are added to this from 1 on, so the first element gets 1001.
 */
const FIRST_Z_INDEX = 1000;

export const imageElementNamePrefix = 'image_';
export const textElementNamePrefix = 'text_';

/**
 * Both parts count from 1 for the reader, but only the spread's index is raised here: index 2 and
 * element 1 give 3_1.
 */
const nameSuffix = (spreadIndex: number, elementNumber: number) =>
  `${spreadIndex + 1}_${elementNumber}`;
export const getImageElementName = (spreadIndex: number, elementNumber: number) =>
  imageElementNamePrefix + nameSuffix(spreadIndex, elementNumber);
export const getTextElementName = (spreadIndex: number, elementNumber: number) =>
  textElementNamePrefix + nameSuffix(spreadIndex, elementNumber);

// The shop hashes a design's JSON text, so the fields keep their order.
const createSampleImageElement = (
  { x, y, width, height }: Box,
  zIndex: number,
  personalizationLocked: boolean,
  spreadIndex: number,
  elementNumber: number,
): MediaElement => ({
  type: 'image',
  name: getImageElementName(spreadIndex, elementNumber),
  group: '',
  x,
  y,
  width,
  height,
  r: 0,
  url: '',
  px: 0,
  py: 0,
  pw: width,
  ph: height,
  pr: 0,
  zIndex,
  uuid: uuid(),
  imageId: '',
  sample: true,
  locked: true,
  personalizationLocked,
});

const textStyleToElementFields = (style: TextStyle): NonNullable<MediaElement['extra']> => ({
  fontWeight: style.bold ? 'bold' : '',
  italic: false,
  fontFamily: style.fontFamily,
  fontSize: style.fontSize,
  lineHeight: style.lineHeight,
  textAlign: style.textAlign,
  textDirection: style.textDirection,
});

/**
 * The extra fields start from the style, then textAlign is overwritten. An overwritten key keeps
 * its place in the object and text goes last, so swapping the spread and the two fields would
 * change the JSON text as well as the alignment.
 */
const createSampleTextElement = (
  { x, y, width, height }: Box,
  text: string,
  style: TextStyle,
  zIndex: number,
  personalizationLocked: boolean,
  spreadIndex: number,
  elementNumber: number,
): MediaElement => ({
  type: 'text',
  path: '',
  name: getTextElementName(spreadIndex, elementNumber),
  group: '',
  x,
  y,
  width,
  height,
  r: style.angle,
  px: 0,
  py: 0,
  pw: width,
  ph: height,
  sx: 1,
  sy: 1,
  pr: 0,
  zIndex,
  sample: true,
  locked: true,
  personalizationLocked,
  uuid: uuid(),
  fill: style.color,
  extra: { ...textStyleToElementFields(style), text, textAlign: 'center' },
});

/** The schema's cells, sized to fill the box. */
export function generateSchemaFrames(
  { params, frameRows }: LayoutSchema,
  x: number,
  y: number,
  width: number,
  height: number,
): (Box & { type: FrameType })[] {
  const { cols, rows, spacing, padding, offset, shiftSteps } = params;
  const marginOf = (side: keyof typeof padding) => padding[side] + offset[side];
  const left = marginOf('left');
  const top = marginOf('top');
  // The gaps come off before the division. With a width of 400, margins of 12, two columns and a
  // gap of 8, 368 is left and a cell gets 184.
  const innerWidth = width - left - marginOf('right') - (cols - 1) * spacing.horizontal;
  const innerHeight = height - top - marginOf('bottom') - (rows - 1) * spacing.vertical;
  const cellWidth = innerWidth / cols;
  const cellHeight = innerHeight / rows;
  // shiftSteps must not be 0, even for a schema without shifts: the step would be infinite, and 0
  // times infinity is NaN.
  const stepX = cellWidth / shiftSteps;
  const stepY = cellHeight / shiftSteps;

  return placeCells(frameRows).map((cell) => {
    const { shiftX = 0, shiftY = 0, shiftWidth = 0, shiftHeight = 0 } = cell;
    // Shifts move edges, not sizes. shiftX moves the left edge and is taken off the width again,
    // so the right edge stays; shiftWidth moves the right edge alone. With a cell of 100 and 10
    // steps, shiftX 2 adds 20 to x and leaves a width of 80. A cell that spans several columns
    // also takes in the gaps between them.
    return {
      type: cell.type ?? 'image',
      x: x + left + cell.column * (cellWidth + spacing.horizontal) + shiftX * stepX,
      y: y + top + cell.row * (cellHeight + spacing.vertical) + shiftY * stepY,
      width:
        cell.width * cellWidth +
        (cell.width - 1) * spacing.horizontal +
        (shiftWidth - shiftX) * stepX,
      height:
        cell.height * cellHeight +
        (cell.height - 1) * spacing.vertical +
        (shiftHeight - shiftY) * stepY,
    };
  });
}

/** Locked samples for the schema's cells, numbered from 1 and stacked in their order. */
export const generateSchemaMedia = (
  schema: LayoutSchema,
  style: TextStyle,
  text: string,
  x: number,
  y: number,
  width: number,
  height: number,
  firstZIndex: number,
  personalizationLocked: boolean,
  spreadIndex: number,
): MediaElement[] =>
  generateSchemaFrames(schema, x, y, width, height).flatMap((box, index) => {
    // Counts frames, not elements: a frame that is neither image nor text yields nothing but still
    // uses up its number.
    const number = index + 1;
    // The order must match the last four parameters of both create functions; the tuple type lets
    // the compiler check the spread arguments.
    const place = [firstZIndex + number, personalizationLocked, spreadIndex, number] as const;
    if (box.type === 'image') return createSampleImageElement(box, ...place);
    return box.type === 'text' ? createSampleTextElement(box, text, style, ...place) : [];
  });

/** The content boxes of all pages of a spread, measured from the spread's corner. */
export const getSpreadContentBoxes = (
  spread: Spread,
  filter?: Pick<PageBox, 'group' | 'type' | 'name'>,
): Box[] =>
  spread.pages.flatMap((page) =>
    (page.groups?.content ?? [])
      .filter(
        (box) =>
          !filter ||
          (box.group === filter.group &&
            box.type === filter.type &&
            (!filter.name || box.name === filter.name)),
      )
      .map(({ x, y, width, height }) => ({
        x: x + (page.x ?? 0),
        y: y + (page.y ?? 0),
        width,
        height,
      })),
  );

/**
 * The smallest box around the chosen content boxes, gaps between pages included.
 */
function getContentArea(spread: Spread, useBleed: boolean): Box | undefined {
  const areas = { group: 'Content', type: 'area' };
  let boxes: Box[];
  if (useBleed) {
    boxes = getSpreadContentBoxes(spread);
  } else {
    // Front boxes win where there are some, which keeps photos off the folded sides; other
    // products fall back to their content areas of whatever name.
    boxes = getSpreadContentBoxes(spread, { ...areas, name: WALL_ART_CONTENT_BOX });
    if (boxes.length === 0) boxes = getSpreadContentBoxes(spread, areas);
  }
  // Must come before the minimum, since Math.min of nothing is Infinity.
  if (boxes.length === 0) return undefined;
  const x = Math.min(...boxes.map((box) => box.x));
  const y = Math.min(...boxes.map((box) => box.y));
  // The far edge less the near one, not a sum of widths: boxes from 20 to 120 and from 220 to 320
  // give 300.
  const width = Math.max(0, ...boxes.map((box) => box.x + box.width)) - x;
  const height = Math.max(0, ...boxes.map((box) => box.y + box.height)) - y;
  return width && height ? { x, y, width, height } : undefined;
}

/**
 * The spread with the samples of a schema in place of its elements; the first page holds those of
 * all. A spread without room for content comes back as it is.
 */
export function applySchemaToSpread(
  spread: Spread,
  schema: LayoutSchema,
  style: TextStyle,
  text: string,
  spreadIndex: number,
): Spread {
  const area = getContentArea(spread, schema.params.useBleed);
  // Callers can tell by identity that nothing was applied.
  if (!area) return spread;
  const media = generateSchemaMedia(
    schema,
    style,
    text,
    area.x,
    area.y,
    area.width,
    area.height,
    FIRST_Z_INDEX,
    true,
    spreadIndex,
  );
  const layoutSchemaName = schema.name;
  // Spread and pages are copied, so the input keeps its media. Pages after the first share their
  // groups object with the input, so it must not be changed in place.
  return {
    ...spread,
    layoutSchemaName,
    pages: spread.pages.map((page, index) => ({
      ...page,
      layoutSchemaName,
      groups: index === 0 ? { ...page.groups, media } : page.groups,
    })),
  };
}
