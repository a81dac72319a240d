/*
 * Builds an inner page around a single photo. createInnerPageWithImage settles the angle, has
 * createCustomInnerLayout work out the frames, and then fills them with the photo's placement and
 * its texts. Date, location and caption are tied together by their index alone: the text frames,
 * their settings and the texts themselves must all keep that order.
 */
import { formatDayMonthYear } from '../../../design/formats/shortKey/photoDates';
import { fitInto } from '../../../design/layouts/createResponsiveLayout';
import {
  TEXT_FRAME_INDEX_INNER_PAGE_CAPTION,
  TEXT_FRAME_INDEX_INNER_PAGE_DATE,
  TEXT_FRAME_INDEX_INNER_PAGE_LOCATION,
} from '../../../design/layouts/isFixedTextFrame';
import { getPhotoCaption } from '../../../design/structure/pages/captions';
import { createEmptyPage } from '../../../design/structure/pages/createEmptyPage';
import { removeEmojis } from '../../../design/structure/pages/removeEmojis';
import type {
  DefaultTextSettings,
  DesignFormat,
  DesignImage,
  ImagePlacement,
  LayoutFrame,
  PageLayout,
  PageRecord,
  PhotoPosition,
  Size,
  TextFrameSettings,
} from '../../../design/structure/record/DesignStructure';
import { getCoverFitPosition, getRotatedSize } from '../../../design/structure/record/geometry';
import { LayoutType, type ResponsiveLayoutType } from '../../../design/structure/record/LayoutType';
import { makeTextFrameSettings } from '../../../design/structure/record/textDefaults';
import { INNER_PAGE_TEXT_COLOR } from '../../../helpers/constants';
import { getLocationText } from './getLocationText';

/** Of the date, the location and the caption. */
type TextRows = readonly DefaultTextSettings[];

const row = (fontSize: number, vertical: string, horizontal: string): DefaultTextSettings => ({
  fontFamily: 'OpenSans-Regular',
  fontSize,
  lineHeight: 100,
  fixedWidth: true,
  alignment: { vertical, horizontal },
});

/**
 * The order must be that of the text frames, since settings are found by index. Date and location
 * share one line, one aligned left and one right, and sit at the bottom of their frames, near the
 * photo below them; the caption starts at the top of its own.
 */
const rows = (dateSize: number, captionSize: number): TextRows => [
  row(dateSize, 'bottom', 'left'),
  row(dateSize, 'bottom', 'right'),
  row(captionSize, 'top', 'center'),
];

/** By the name of a photo book's format. */
export const INNER_PAGE_TEXT_FRAME_SETTINGS = {
  PB_SINGLE_SMALL_SQVS: rows(8, 10),
  PB_SINGLE_MEDIUM_SQVH: rows(7.5, 7.5),
  PB_SINGLE_MEDIUM_SQVS: rows(7.5, 7.5),
};

/**
 * These are in the same unit as the page's width and height.
 */
const TEXT_GAP = 3;
const DATE_WIDTH = 23;
const DATE_HEIGHT = 7;
const CAPTION_HEIGHT = 35;
const TEXT_MIN_WIDTH = 80;

/** The long side of a photo that leaves room for its texts, by the page's size. */
function getNormalPhotoSize({ width, height }: Size) {
  // Only these two exact sizes have a fixed length. For all others the width alone counts, so 280
  // gives 204.4 even on a page that is 210 high; the caller has to limit the height.
  if (width === 203 && height === 203) return 150;
  if (width === 140 && height === 140) return 100;
  return 0.73 * width;
}

/** A layout for one photo, with its date and place above and its caption below where there is room. */
export function createCustomInnerLayout(
  format: DesignFormat,
  image: DesignImage,
  layoutType: ResponsiveLayoutType,
  rotation = 0,
  textSettings: TextRows = INNER_PAGE_TEXT_FRAME_SETTINGS.PB_SINGLE_SMALL_SQVS,
): PageLayout {
  const {
    visible_width: visibleWidth,
    visible_height: visibleHeight,
    bleed = 0,
    printSafetyMargin,
  } = format.formatObject.inner_page;
  const visible: Size = { width: visibleWidth, height: visibleHeight };
  // The whole sheet with the bleed on both sides. Frames are measured from its corner, while the
  // photo is centred on the visible part.
  const page: Size = { width: visibleWidth + 2 * bleed, height: visibleHeight + 2 * bleed };
  const turned = getRotatedSize(image, rotation);
  // A missing or zero side is replaced by itself, so a photo of unknown size counts as four to
  // three.
  const aspect = (turned?.width || 4) / (turned?.height || 3);

  const longSide = getNormalPhotoSize(visible);
  // On a page of 280 by 210 with a margin of 1.2, NORMAL allows a height of 210 - 2 * (3 + 7 +
  // 1.2) = 187.6 instead of 204.4. FIT keeps the photo's shape within the sheet, and FULL takes
  // the sheet whatever the shape.
  const sizes: Record<ResponsiveLayoutType, Size> = {
    [LayoutType.NORMAL]: fitInto(
      {
        width: longSide,
        // An upright photo on a wide page must leave room for the texts above and below.
        height: Math.min(
          longSide,
          visibleHeight - 2 * (TEXT_GAP + DATE_HEIGHT + printSafetyMargin),
        ),
      },
      aspect,
    ),
    [LayoutType.FIT]: fitInto(page, aspect),
    [LayoutType.FULL]: page,
  };
  const size = sizes[layoutType];
  // Adding the bleed moves the frame from the visible part to the sheet. For FULL the two cancel
  // out: on a page of 203 with a bleed of 3, (203 - 209) / 2 + 3 = 0.
  const photo: LayoutFrame = {
    type: 'image',
    aspect,
    ...size,
    left: (visibleWidth - size.width) / 2 + bleed,
    top: (visibleHeight - size.height) / 2 + bleed,
  };

  const textFrame = (left: number, top: number, width: number, mostHeight: number): LayoutFrame => {
    // The text must end above the safety margin at the bottom of the visible page. On a page 203
    // high with a bleed of 3 and a margin of 1.2, a caption that starts at 182.5 gets 206 - 182.5
    // - 1.2 = 22.3.
    const height = Math.min(mostHeight, visibleHeight + bleed - top - printSafetyMargin);
    return { type: 'text', left, top, width, height, aspect: width / height };
  };
  const frames: LayoutFrame[] = [];
  if (layoutType === LayoutType.NORMAL) {
    // Under a narrow photo the texts are wider than the photo and centred on it: a photo 60 wide
    // at 74.5 gets texts 80 wide that start at 64.5.
    const width = Math.max(photo.width, TEXT_MIN_WIDTH);
    const left = photo.left + (photo.width - width) / 2;
    const above = photo.top - TEXT_GAP - DATE_HEIGHT;
    const below = photo.top + photo.height + TEXT_GAP;
    frames.push(
      textFrame(left, above, DATE_WIDTH, DATE_HEIGHT),
      textFrame(left + DATE_WIDTH, above, width - DATE_WIDTH, DATE_HEIGHT),
      textFrame(left, below, width, CAPTION_HEIGHT),
    );
  }
  const name = `inner-custom-layout-${layoutType}`;
  // The photo comes after the texts, so in a NORMAL layout it is the fourth frame. For FIT and
  // FULL it is the only one.
  return { type: layoutType, name, initialName: name, frames: [...frames, photo], textSettings };
}

/**
 * Each image frame shows the page's one photo, hence index 0. A given position is taken over as it
 * is, but an empty object counts as none; the photo is then fitted to cover the frame, turned by
 * the angle of its crop if it has one and otherwise by `rotation`. Without a layout the list is
 * empty.
 */
export const createSingleImageFrameMap = (
  image: DesignImage,
  page: Pick<PageRecord, 'layout'>,
  position?: PhotoPosition | null,
  rotation = 0,
): ImagePlacement[] =>
  (page.layout?.frames ?? [])
    .filter(({ type }) => type === 'image')
    .map((frame) => ({
      imageIdx: 0,
      position:
        position && Object.keys(position).length > 0
          ? position
          : getCoverFitPosition(
              image,
              frame,
              (image.crop as PhotoPosition | null)?.rotationAngle ?? rotation,
            ),
    }));

/** What a photo says of itself, by the place of the text. */
function getPhotoTexts(
  image: DesignImage,
  shown: { date: boolean; location: boolean; caption: boolean },
): { [textIndex: number]: TextFrameSettings | false } {
  // Stays false when places aren't shown, and is an empty string when the photo has none; both end
  // as no content below.
  const location =
    shown.location && removeEmojis(getLocationText(image.location, image.customLocation));
  // A text that is switched off or unknown is false, not left out, and the caller turns that into
  // no content.
  return {
    [TEXT_FRAME_INDEX_INNER_PAGE_DATE]: shown.date &&
      !!image.theDate && { content: formatDayMonthYear(image.theDate) },
    [TEXT_FRAME_INDEX_INNER_PAGE_LOCATION]: !!location && {
      content: location,
      hasLocationMark: true,
    },
    [TEXT_FRAME_INDEX_INNER_PAGE_CAPTION]: shown.caption &&
      !!image.caption && { content: getPhotoCaption(image) },
  };
}

interface PhotoPage {
  layoutType: ResponsiveLayoutType;
  /**
   * Its rotationAngle, if set, goes before `rotation`.
   */
  position?: PhotoPosition | null;
  showDate?: boolean;
  showLocation?: boolean;
  showCaption?: boolean;
  rotation?: number;
  /**
   * In the order date, location, caption. If left out, the rows of PB_SINGLE_SMALL_SQVS are used.
   */
  textSettings?: TextRows;
}

/** An inner page for one photo and what is known of it. */
export function createInnerPageWithImage(
  format: DesignFormat,
  image: DesignImage | null | undefined,
  {
    layoutType,
    position,
    showDate = false,
    showLocation = false,
    showCaption = false,
    rotation = 0,
    textSettings,
  }: PhotoPage,
): PageRecord {
  const page = createEmptyPage('inner', format);
  if (!image) return page;
  // Settled once and used for both the layout and the placement, so that the frame has the shape
  // of the photo as it is turned.
  const angle = position?.rotationAngle ?? rotation;
  const layout = createCustomInnerLayout(format, image, layoutType, angle, textSettings);
  const texts = getPhotoTexts(image, {
    date: showDate,
    location: showLocation,
    caption: showCaption,
  });
  // Each text frame gets an entry, even without content, so the index in frameTextMap keeps its
  // meaning. Only NORMAL layouts have text frames; with FIT or FULL the map is empty whatever is
  // to be shown.
  return {
    ...page,
    layout,
    images: [image],
    frameImageMap: createSingleImageFrameMap(image, { layout }, position, angle),
    frameTextMap: layout.frames
      .filter(({ type }) => type === 'text')
      .map((_frame, index) =>
        makeTextFrameSettings(
          { color: INNER_PAGE_TEXT_COLOR, ...(texts[index] || {}) },
          (layout.textSettings as TextRows)[index]!,
        ),
      ),
  };
}
