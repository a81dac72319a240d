/*
 * Rebuilds a book for another paper format by scaling its pages and renewing the pages around
 * them. The pure conversion finds the old and the new format, takes one ratio per page from their
 * widths with bleed, and applies it to frames, photo positions and font sizes. The thunk at the
 * end reads the open design and the known formats from the state, and stores what the conversion
 * returns.
 */
import { createPhotobookCoverPage } from '../../design/layouts/buildPhotobookPages';
import { createEmptyPage } from '../../design/structure/pages/createEmptyPage';
import type {
  DesignFormat,
  DesignStructure,
  LayoutFrame,
  PageRecord,
  PhotoPosition,
} from '../../design/structure/record/DesignStructure';
import { getImageFrames, getTextFrames } from '../../design/structure/record/frames';
import { getFilledInnerPages } from '../../design/structure/record/photoIdentity';
import { uuid } from '../../helpers/uuid';
import {
  findPaperFormat,
  mapPaperFormatToCompatibleFormat,
  type PaperFormatRecord,
} from '../../products/paperFormats';
import * as designStructure from '../../state/designStructure';
import { paperFormatsSelector } from '../../state/paperFormats';
import type { AppThunk } from '../../state/types';
import { INNER_PAGE_TEXT_FRAME_SETTINGS } from '../design/loading/createInnerPageWithImage';

const SMALL_FORMAT = 'PB_SINGLE_SMALL_SQVS';

/**
 * Other fields of the box, such as a rotation, pass through unscaled.
 */
const scale = <B extends Pick<LayoutFrame, 'left' | 'top' | 'width' | 'height'>>(
  box: B,
  ratio: number,
): B => ({
  ...box,
  left: box.left * ratio,
  top: box.top * ratio,
  width: box.width * ratio,
  height: box.height * ratio,
});

/** The photo leaves no gap in its frame, however the figures were rounded. */
function coverFrame(position: PhotoPosition, frame?: LayoutFrame): PhotoPosition {
  // A placement may have no image frame at its index; then there is nothing to fit it to.
  if (!frame) return position;
  const aspect = position.width / position.height;
  let { width, height } = position;
  // The short side is set to the frame's and the other follows from the aspect: a 100 × 50 photo
  // in a frame 103 wide becomes 103 × 51.5.
  if (width < frame.width) [width, height] = [frame.width, frame.width / aspect];
  else if (height < frame.height) [width, height] = [frame.height * aspect, frame.height];
  // Keeps the offset between frame minus photo and 0. For a photo 150 wide in a frame of 100 that
  // is -50 to 0, so -60 becomes -50 and 5 becomes 0.
  const left = Math.min(0, Math.max(position.left, frame.width - width));
  const top = Math.min(0, Math.max(position.top, frame.height - height));
  return { ...position, left, top, width, height };
}

const pageFormatOf = ({ formatObject }: DesignFormat, { type }: PageRecord) =>
  type === 'cover' ? formatObject.cover_page : formatObject.inner_page;

/**
 * Returns the page itself when a format for its type or its layout is missing, or when the size
 * stays the same; otherwise a copy, with the old page untouched.
 */
function scalePage(page: PageRecord, from: DesignFormat, to: DesignFormat): PageRecord {
  const before = pageFormatOf(from, page);
  const after = pageFormatOf(to, page);
  if (!before || !after || !page.layout) return page;
  const { visible_width, visible_height, bleed = 0 } = after;
  // The bleed counts on both sides: from 200 to 303 with a bleed of 3 it is 309 / 206 = 1.5.
  // Heights use this ratio too, so nothing is stretched.
  const ratio = (visible_width + 2 * bleed) / (before.visible_width + 2 * (before.bleed ?? 0));
  if (ratio === 1) return page;

  const images = getImageFrames(page).map((frame) => scale(frame, ratio));
  const texts = getTextFrames(page).map((frame) => scale(frame, ratio));
  // Either the small format's list of text settings, matched by index, or a falsy value that means
  // scaling by the ratio.
  const small = to.formatName === SMALL_FORMAT && INNER_PAGE_TEXT_FRAME_SETTINGS[SMALL_FORMAT];
  const scaleText = <T extends { fontSize?: number }>(text: T, index: number): T => {
    if (!text?.fontSize) return text;
    // In the small format a text without an entry in the list keeps its size; elsewhere the result
    // is a whole number.
    const fontSize = small
      ? (small[index]?.fontSize ?? text.fontSize)
      : Math.round(text.fontSize * ratio);
    return { ...text, fontSize };
  };
  const { textSettings } = page.layout;
  return {
    ...page,
    format: { ...after, paper_format_id: to.formatObject.paper_format_id },
    layout: {
      ...page.layout,
      width: visible_width + bleed,
      height: visible_height + bleed,
      frames: [...images, ...texts],
      textSettings: Array.isArray(textSettings) ? textSettings.map(scaleText) : textSettings,
    },
    frameImageMap: page.frameImageMap.map((placement, index) =>
      placement?.position
        ? {
            ...placement,
            position: coverFrame(scale(placement.position, ratio), images[index]),
          }
        : placement,
    ),
    frameTextMap: page.frameTextMap.map(scaleText),
    // They remember places on the old page.
    savedLayouts: undefined,
  };
}

/** The ordinary photo book in another size or binding; the very design where there is nothing to do. */
export function convertBookToFormat(
  design: DesignStructure,
  formats: readonly PaperFormatRecord[],
  paperFormatId: number,
  productTypeId: number,
): DesignStructure {
  const { pages, format } = design;
  const { product_type_id, paper_format_id } = format?.formatObject ?? {};
  const isSame = paperFormatId === paper_format_id && productTypeId === product_type_id;
  // Callers can compare by identity: the same object back means that nothing was converted.
  if (!pages?.length || isSame) return design;
  const target = findPaperFormat(productTypeId, paperFormatId, formats);
  const current = findPaperFormat(product_type_id, paper_format_id, formats);
  // Both ends must be known, since the ratio needs the old size as well as the new one.
  if (!target || !current) return design;
  const from = mapPaperFormatToCompatibleFormat(current);
  const to = mapPaperFormatToCompatibleFormat(target);

  const blankCover = createEmptyPage('cover', to);
  const innerPages = getFilledInnerPages(pages).map((page) => scalePage(page, from, to));
  // Three inner pages become four, as two of them share a sheet's opening.
  if (innerPages.length % 2) innerPages.push(createEmptyPage('inner', to));
  // The front cover is scaled, while the back cover is made anew. The blank cover is used twice,
  // so its second copy needs an id of its own.
  return {
    ...design,
    format: to,
    productTypeId,
    categoryId: to.formatObject.category_id,
    productId: to.formatObject.product_id,
    encPublicDesignId: target.encPublicDesignId,
    defaultLayout: undefined,
    pages: [
      scalePage(pages[0]!, from, to),
      blankCover,
      ...innerPages,
      { ...blankCover, uuid: uuid() },
      createPhotobookCoverPage(to),
    ],
  };
}

/** Makes the open book in another format. */
export const convertToFormat =
  (paperFormatId: number, productTypeId: number, callback?: () => void): AppThunk =>
  (dispatch, getState) => {
    const { designStructure: design } = getState();
    const formats = paperFormatsSelector(getState());
    const converted = convertBookToFormat(design, formats, paperFormatId, productTypeId);
    // Also runs when the design came back unchanged, and so does the callback, which can rely on
    // the state being set.
    dispatch(designStructure.setData(converted));
    callback?.();
  };
