/*
 * Makes a layflat book out of a list of photos and a shop template. The photos are measured and
 * filtered first, then the template is fetched in the size that suits their number, parsed, and
 * filled with two photos a page between its own cover and last page. The builder yields a complete
 * design; the outer function passes on just the fields that the template and the pages decide,
 * together with the measured photos.
 */
import { getCoverSpineBox } from '../../design/formats/spread/contentBoxes';
import { applyDefaultSchemaToSpreads } from '../../design/layouts/applyDefaultSchemaToSpreads';
import { fitTitles } from '../../design/structure/pages/coverTitles';
import { normalizeInnerPagesCount } from '../../design/structure/pages/innerPages';
import { setPhotoInFrame } from '../../design/structure/pages/pageUpdates';
import { removeEmojis } from '../../design/structure/pages/removeEmojis';
import { addTextFrameAction } from '../../design/structure/pages/textFrames';
import { trimTextContent } from '../../design/structure/pages/trimTextContent';
import { updatePageFrameText } from '../../design/structure/pages/updateFrameText';
import type {
  DesignStructure,
  PageCountLimit,
  PageRecord,
} from '../../design/structure/record/DesignStructure';
import { defaultState } from '../../design/structure/record/defaultState';
import { getCurrentTimestamp } from '../../design/structure/record/getCurrentTimestamp';
import { getIncludedPhotos } from '../../design/structure/record/getIncludedPhotos';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import {
  mapSpreadPaperFormatToCompatibleFormat,
  type PaperFormatRecord,
} from '../../products/paperFormats';
import { changePhotobookPageCount } from '../design/changePhotobookPageCount';
import { fetchTemplatePage } from '../design/fetchTemplatePage';
import { getPublicDesignV3 } from '../design/getPublicDesignV3';
import { fixPhotosDimensions } from '../design/loading/fixPhotosDimensions';
import { parseSpreadDesignStructure } from '../design/parseSpreadDesignStructure';
import { buildLayflatPagesFromTemplate } from './buildLayflatPagesFromTemplate';

/** The printable number of pages for that many photos. */
export const fitPageCountToLimit = (count: number, { min, max, increment }: PageCountLimit) =>
  Math.max(min, Math.min(max, Math.ceil(count / increment) * increment));

/** Photos without a time stand last. */
const sortByTime = (photos: readonly SourcePhoto[]) => {
  // A time of 0 is a real time and sorts first; just null and undefined go to the end.
  const timeOf = ({ timestamp }: SourcePhoto) => timestamp ?? Number.MAX_SAFE_INTEGER;
  // Sorts a copy, as the caller's list is read-only. Photos with equal times, or with none, keep
  // their order among themselves.
  return [...photos].sort((a, b) => timeOf(a) - timeOf(b));
};

/**
 * An empty title adds no text frame. Otherwise the frame has to exist before its text can be
 * written, and the titles are fitted last, when the content is known.
 */
function addTitle(cover: PageRecord, title: string) {
  if (!title) return cover;
  const { newPage, newTextFrameIndex } = addTextFrameAction(cover, true);
  const content = trimTextContent(removeEmojis(title));
  return fitTitles(updatePageFrameText(newPage, newTextFrameIndex, { content }));
}

/** The shop's template for so many photos, with the photos on its pages. */
export async function buildLayflatDesign(
  photos: readonly SourcePhoto[],
  paperFormat: PaperFormatRecord,
  coverTitle = '',
  sortPhotos = true,
): Promise<DesignStructure> {
  const { encPublicDesignId, productId } = paperFormat;
  const ordered = sortPhotos ? sortByTime(photos) : photos;
  // The first request is made for the limits alone; without them the page count for the second one
  // can't be worked out.
  const { page_count_limit: limit } = (await getPublicDesignV3(encPublicDesignId)).designStructure;
  if (!limit) throw new Error(`Design ${encPublicDesignId} has no limits for its pages`);

  // With a minimum of 26, a maximum of 130 and steps of 4, 30 photos ask for 32 pages, 5 photos
  // for 26 and 200 photos for 130.
  const count = fitPageCountToLimit(photos.length, limit);
  const { designStructure } = await getPublicDesignV3(encPublicDesignId, count);
  const spreads = applyDefaultSchemaToSpreads(
    designStructure.spreads.flat(),
    designStructure.productTypeId,
  );
  // The parser must see the spreads with the default schema applied, not those that came from the
  // shop.
  const document = { ...designStructure, spreads };
  const parsed = await parseSpreadDesignStructure(document, productId, {}, undefined, paperFormat);
  const parsedCover = parsed?.pages[0];
  const template = spreads.find(({ isTemplate }) => isTemplate);
  // Stops before anything is built: the cover is needed for the first page and the template spread
  // for the format.
  if (!parsedCover || !template) throw new Error(`Design ${encPublicDesignId} is no layflat book`);

  const templatePage = await fetchTemplatePage(
    encPublicDesignId,
    parsed.pageCount,
    parsed.pages.length,
  );
  // Two photos go on a page, so 27 photos make 14 pages, the last with one photo.
  const pages = buildLayflatPagesFromTemplate(ordered, templatePage);
  // The parsed limits go first; those of the first answer step in when parsing gave none.
  const { min, max, increment } = parsed.pageCountLimit ?? limit;
  // 14 inner pages count as 2 × 13 = 26. Below the minimum the pages stay as they are, so a short
  // book is not filled up with blank ones here.
  const isLongEnough = 2 * (pages.length - 1) >= min;
  // Later fields win: the defaults give way to the parsed template, and that to the values set
  // here. The first photo stands on the cover and again on the first inner page.
  return changePhotobookPageCount({
    ...defaultState,
    ...parsed,
    encPublicDesignId,
    format: mapSpreadPaperFormatToCompatibleFormat(
      paperFormat,
      template,
      spreads[0],
      getCoverSpineBox(designStructure),
      parsed.pageCountLimit,
    ),
    pages: [
      addTitle(setPhotoInFrame(parsedCover, 0, ordered[0]), coverTitle),
      ...(isLongEnough ? normalizeInnerPagesCount(pages, templatePage, max, increment) : pages),
      parsed.pages.at(-1)!,
    ],
  });
}

/** A new book that lies flat; rejects when the shop's template can't be had. */
export async function createLayflatBookFromPhotos(
  photos: SourcePhoto[],
  paperFormat: PaperFormatRecord,
  { coverTitle = '', sortPhotos = true }: { coverTitle?: string; sortPhotos?: boolean } = {},
) {
  const measured = await fixPhotosDimensions(photos);
  // Just the included photos get onto pages, but the list returned below holds the measured ones,
  // left-out photos among them.
  const included = getIncludedPhotos(measured);
  // Only what the template and the pages decide: the rest is for the design being made to say.
  const { pages, format, pageCount, pageCountLimit, productUid, ...design } =
    await buildLayflatDesign(included, paperFormat, coverTitle, sortPhotos);
  // Taken once, so that the photos of one book share the same moment.
  const addedToSelectionAt = getCurrentTimestamp();
  return {
    pages,
    format,
    pageCount,
    pageCountLimit,
    productUid,
    productId: design.productId,
    dimensions: design.dimensions,
    spreadDesignStructure: design.spreadDesignStructure,
    encPublicDesignId: paperFormat.encPublicDesignId,
    photos: measured.map((photo) => ({ ...photo, addedToSelectionAt })),
  };
}
