/*
 * Builds the app's page records from the shop's pages of short-key elements. The elements of a
 * page are sorted into texts, photos and artwork: texts and photos become frames of the layout,
 * and artwork goes to the background or the foreground. Photos are looked up by id among the
 * images given and tied to their places by index. Blank pages can be dropped only after all pages
 * are built, since that choice looks at the finished records.
 */
import { uuid } from '../../../helpers/uuid';
import { DEFAULT_PRINT_SAFETY_MARGIN } from '../../../products/paperFormats';
import type {
  BackgroundElement,
  DesignImage,
  ImagePlacement,
  LayoutFrame,
  PageRecord,
} from '../../structure/record/DesignStructure';
import { getCoverFitPosition } from '../../structure/record/geometry';
import { isPageWithoutLayout } from '../../structure/record/photoIdentity';
import { DEFAULT_PAGE_COLOR } from '../formatConstants';
import { numberOf } from '../numberOf';
import { positionFromMedia } from '../positionFromMedia';
import { isBackgroundOrForegroundElement } from './elementKinds';
import { getLayoutTypeByName, hasPictureBox, isCaptionBackground } from './extractDesignImages';
import { parseBackgroundElement, parseElementFrame } from './readElement';
import {
  listElements,
  type ShortKeyElement,
  type ShortKeyPage,
  type ShortKeyPages,
} from './ShortKeyPage';
import { SPINE_ELEMENT_NAMES } from './spine';
import { textFrameFromElement } from './textFrameFromElement';
import { stripTags } from './textMarkup';

/**
 * Taken by position: the title has to stand first in the list of names and the date range second.
 */
const [SPINE_TITLE, SPINE_DATE_RANGE] = SPINE_ELEMENT_NAMES;

/**
 * Captions and the two spine texts get no frame here. The spine texts only set the flags of a
 * cover.
 */
const isPageText = ({ t, n }: ShortKeyElement) =>
  t === 'text' && !n?.endsWith('_caption') && n !== SPINE_TITLE && n !== SPINE_DATE_RANGE;

/**
 * Sorts in place, which is harmless to callers because `filter` hands over a new array. Elements
 * on the same layer keep their order, and a missing layer counts as 0.
 */
const sortByLayer = (elements: BackgroundElement[]) =>
  elements.sort((a, b) => (a.frame.zIndex ?? 0) - (b.frame.zIndex ?? 0));

function buildPage(
  page: ShortKeyPage,
  isCover: boolean,
  imagesById: Map<string, DesignImage>,
): PageRecord {
  const type = isCover ? 'cover' : 'inner';
  const name = page.layoutName ?? undefined;
  const elements = listElements(page);
  // Texts come before photos in the frames: with two texts and three photos, the first photo has
  // frame 2 but image index 0.
  const texts = elements.filter(isPageText);
  const pictures = elements.filter(
    (element) => element.t === 'image' && !isCaptionBackground(element),
  );
  const photos = pictures.filter((element) => !isBackgroundOrForegroundElement(element));
  const artwork = pictures
    .filter(isBackgroundOrForegroundElement)
    .map((element) => parseBackgroundElement(element));

  // Each photo yields one entry, an empty sample if its id is unknown, so an index into `photos`
  // is also valid for `images`. `cpi` is tried only when `pid` is null or missing.
  const images = photos.map(
    ({ pid, cpi, spi, spu }): DesignImage =>
      imagesById.get(String(pid ?? cpi)) ?? {
        isSample: true,
        uri: '',
        width: null,
        height: null,
        // By these the shop finds a photo that has yet to arrive from another device.
        ...(spi && { spi, spu }),
      },
  );

  // An element whose markup holds nothing but tags counts as having no text.
  const hasText = (elementName: string) =>
    elements.some(({ n, v }) => n === elementName && stripTags(v) !== '');
  // The shop's sizes include the bleed on both sides: a width of 311 with a bleed of 3 leaves 305
  // visible.
  const width = numberOf(page.width);
  const height = numberOf(page.height);
  const bleed = numberOf(page.bleed);

  return {
    type,
    layout: {
      type,
      responsiveLayoutType: getLayoutTypeByName(page),
      name,
      initialName: name,
      frames: [...texts, ...photos].map((element): LayoutFrame => parseElementFrame(element)),
      textSettings: null,
    },
    images,
    frameImageMap: photos.map(
      (element, imageIdx): ImagePlacement => ({
        imageIdx,
        // A photo that was still on its way when the design was saved comes without a place.
        position: hasPictureBox(element)
          ? positionFromMedia(element)
          : getCoverFitPosition(images[imageIdx], parseElementFrame(element)),
        zIndex: numberOf(element.zi),
      }),
    ),
    frameTextMap: texts.map(textFrameFromElement),
    backgroundImages: sortByLayer(artwork.filter(({ isBackground }) => isBackground)),
    foregroundImages: sortByLayer(artwork.filter(({ isBackground }) => !isBackground)),
    ...(isCover && {
      isTitleShownOnSpine: hasText(SPINE_TITLE),
      isDateRangeShownOnSpine: hasText(SPINE_DATE_RANGE),
    }),
    format: {
      paper_type_id: numberOf(page.paperTypeId),
      paper_format_id: numberOf(page.paperFormatId),
      visible_width: width - 2 * bleed,
      visible_height: height - 2 * bleed,
      bleed,
      printSafetyMargin: numberOf(page.margin) || DEFAULT_PRINT_SAFETY_MARGIN,
    },
    backgroundColor: page.color ?? DEFAULT_PAGE_COLOR,
    uuid: uuid(),
  };
}

/**
 * Turns the shop's pages into the app's. `images` are those of `extractDesignImages`. Photo books
 * drop their blank pages, but for the one that makes their number even.
 */
export function buildPagesFromPublicDesign(
  pages: ShortKeyPages,
  images: readonly DesignImage[],
  dropBlankPages = false,
): PageRecord[] {
  const list = Object.values(pages);
  // Ids are compared as text, so 7 and "7" meet. Images without an id are left out, and of two
  // with the same id the later one is used.
  const imagesById = new Map(
    images.filter(({ pid }) => pid).map((image) => [String(image.pid), image]),
  );
  // The first two and the last two pages are covers: of ten pages, those at 0, 1, 8 and 9.
  const built = list.map((page, index) =>
    buildPage(page, index < 2 || index > list.length - 3, imagesById),
  );
  if (!dropBlankPages) return built;
  // With an odd number of images, the last page before the back cover stays even if blank: index 7
  // of ten. Otherwise -1 matches no page.
  const evenPage = images.length % 2 === 1 ? list.length - 3 : -1;
  return built.filter(
    (page, index) => page.type === 'cover' || index === evenPage || !isPageWithoutLayout(page),
  );
}
