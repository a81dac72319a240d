import { isLayflatTypeId } from '../../../products/productTypePredicates';
import type {
  DesignStructure,
  LayoutFrame,
  PageRecord,
  TextFrameSettings,
} from '../../structure/record/DesignStructure';
import { getImageFrames, getTextFrames, PHOTO_Z_INDEX } from '../../structure/record/frames';
import { DEFAULT_OFFSET, NO_PICTURE_URL, TEXT_FORMATTING } from '../formatConstants';
import { getCoverOffset } from './contentBoxes';
import { writeLineHeight } from './lineHeights';
import type { MediaElement, Spread, SpreadDocument, SpreadPage } from './SpreadDocument';

/*
 * The fields stand in the order in which the shop expects them: the hash that goes with a document
 * is taken of its JSON text.
 */

function writeText(frame: LayoutFrame, text: TextFrameSettings, offset: number): MediaElement {
  const { textFormatting: formatting } = text;
  return {
    extra: {
      lineHeight: writeLineHeight(text.lineHeight),
      fontSize: text.fontSize,
      fontFamily: text.fontFamily,
      textAlign: text.horizontalAlignment,
      text: text.content,
      underline: formatting?.includes(TEXT_FORMATTING.UNDERLINE) ?? !!text.underline,
      italic: formatting?.includes(TEXT_FORMATTING.ITALIC) ?? !!text.italic,
      linethrough: text.linethrough,
      textDirection: text.textDirection,
    },
    fill: text.color,
    type: 'text',
    name: frame.name ?? '',
    group: '',
    x: frame.left + offset,
    y: frame.top,
    width: frame.width,
    height: frame.height,
    r: frame.rotationAngle || 0,
    sx: 1,
    sy: 1,
    zIndex: frame.zIndex,
    uuid: frame.uuid,
    locked: text.locked,
    flipX: text.flipX,
    flipY: text.flipY,
    ...(text.path ? { path: text.path } : undefined),
  };
}

/**
 * Names an image frame, also one that never got an id. It becomes the picture's id as well, so it
 * must differ from page to page.
 */
export const mediaIdOf = (page: PageRecord, frame: LayoutFrame, index: number) =>
  frame.uuid ?? `${page.uuid}-${index}`;

function writeImage(
  page: PageRecord,
  frame: LayoutFrame,
  index: number,
  offset: number,
): MediaElement | undefined {
  const placement = page.frameImageMap[index];
  const image = page.images[placement?.imageIdx ?? -1];
  if (!placement || !image || !frame.type) return undefined;
  const { position } = placement;
  return {
    type: image.type === 'addon' ? 'addon' : frame.type,
    name: frame.name ?? '',
    group: '',
    x: frame.left + offset,
    y: frame.top,
    width: frame.width,
    height: frame.height,
    r: frame.rotationAngle || 0,
    url: (image.previewUrl && image.uri) || NO_PICTURE_URL,
    px: position?.left || 0,
    py: position?.top || 0,
    pw: position?.width || frame.width,
    ph: position?.height || frame.height,
    pr: position?.rotationAngle || 0,
    imageId: image.spi ?? undefined,
    sample: image.isSample,
    locked: image.isLocked,
    zIndex: frame.zIndex ?? PHOTO_Z_INDEX,
    uuid: mediaIdOf(page, frame, index),
    addonId: image.addonId ?? undefined,
    flipX: image.flipX,
    flipY: image.flipY,
    subType: image.subType ?? undefined,
    personalizationLocked: frame.personalizationLocked,
  };
}

function writeMedia(page: PageRecord): MediaElement[] {
  const offset = page.type === 'cover' ? getCoverOffset(page.groups) : 0;
  const texts = getTextFrames(page).flatMap((frame, index) => {
    const text = page.frameTextMap[index];
    return text ? writeText(frame, text, offset) : [];
  });
  const images = getImageFrames(page).flatMap(
    (frame, index) => writeImage(page, frame, index, offset) ?? [],
  );
  const layerOf = ({ zIndex }: MediaElement) => zIndex ?? Number.MAX_VALUE;
  return [...texts, ...images].sort((a, b) => layerOf(a) - layerOf(b));
}

function writePage(page: PageRecord, index: number, spread?: string): SpreadPage {
  const { extraMobileParam: known, ...groups } = page.groups ?? {};
  const media = writeMedia(page);
  const { visible_width: width, visible_height: height } = page.format;
  // What the app lays out itself, such as a canvas, is measured with its bleed.
  const isWholeSheet = page.type !== 'cover' && page.type !== 'inner';
  const edges = isWholeSheet ? 0 : 2 * DEFAULT_OFFSET;
  return {
    page_nr: index === 0 ? 1 : 2 * index,
    spread,
    groups: { ...groups, ...(media.length > 0 && { media }) },
    x: 0,
    y: 0,
    height: known?.height || height + edges,
    width: known?.width || width + edges,
    ...(page.layoutSchemaName && { layoutSchemaName: page.layoutSchemaName }),
  };
}

/** Repeats the page as the right half of its spread: everything on it lies further left. */
function writeRightHalf(left: SpreadPage): SpreadPage {
  const thickness = Number(left.groups?.bleed?.[0]?.thickness) || 0;
  const shift = left.width - 2 * thickness;
  const move = <B extends { x: number }>(box: B) => ({ ...box, x: box.x - shift });
  const { content, media } = left.groups ?? {};
  return {
    ...left,
    x: shift,
    page_nr: left.page_nr! + 1,
    groups: {
      ...left.groups,
      ...(content && {
        content: content.map((box) => (box.type === 'sample' ? move(box) : box)),
      }),
      ...(media && { media: media.map(move) }),
    },
  };
}

function writeSpread(page: PageRecord, index: number, isLayflat: boolean): Spread {
  const { layoutSchemaName, canAddAfter, canRemove, isTemplate } = page;
  const place = { x: 0, y: 0 };
  const isCover = page.type === 'cover';
  if (isLayflat) {
    const name = isCover ? 'Cover' : `Inside ${index}`;
    const left = writePage(page, index, index === 0 ? 'Cover' : name);
    return {
      name,
      pages: isCover ? [left] : [left, writeRightHalf(left)],
      layoutSchemaName,
      canAddAfter,
      canRemove,
      isTemplate,
      ...place,
    };
  }
  const { name, spread } = page.groups?.extraMobileParam ?? {};
  const pages = [writePage(page, index, spread)];
  return isCover
    ? { name, pages, layoutSchemaName, ...place }
    : { pages, layoutSchemaName, ...place, name };
}

/**
 * The document that the shop keeps of a design. `findLowDpiFrames` names the image frames of a page
 * whose photos are too small for print; the shop is told about them.
 */
export function writeSpreadDocument(
  design: DesignStructure,
  findLowDpiFrames: (page: PageRecord) => number[] = () => [],
): SpreadDocument {
  const isLayflat = isLayflatTypeId(design.productTypeId);
  // A layflat book's last page is the back of its cover, which the cover's spread holds already.
  const pages = isLayflat ? design.pages.slice(0, -1) : design.pages;
  return {
    product_uid: design.productUid,
    page_count: design.pageCount,
    page_count_limit: design.pageCountLimit,
    dimensions: design.dimensions,
    productTypeId: design.productTypeId,
    spreads: pages.map((page, index) => writeSpread(page, index, isLayflat)),
    warnings: pages.flatMap((page, index) =>
      findLowDpiFrames(page).map((elementIndex) => ({
        type: 'LowDPI' as const,
        elementAddress: { spreadIndex: index, pageIndex: index, elementIndex },
      })),
    ),
  };
}
