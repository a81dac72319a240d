/*
 * Reads a spread document into design fields. The nested spread list is flattened once, and that
 * flat list supplies the paper format, the images and the pages. Images are collected before the
 * pages are built, since each page looks its pictures up among them by id. A spread named 'Cover'
 * makes the document a book, which gains a back cover at the end.
 */
import {
  mapSpreadPaperFormatToCompatibleFormat,
  type PaperFormatRecord,
} from '../../../products/paperFormats';
import type {
  DesignImage,
  DesignStructure,
  PageRecord,
} from '../../structure/record/DesignStructure';
import { imagesToDesignPhotos } from '../imagesToDesignPhotos';
import { listImages } from '../listImages';
import {
  buildPageFromSpreadPage,
  mergeSpreadIntoFirstPage,
  type SpreadReadOptions,
} from './buildPageFromSpreadPage';
import { filterContent, getCoverSpineBox } from './contentBoxes';
import { imageFromMedia } from './imageFromMedia';
import type { Spread, SpreadDocument } from './SpreadDocument';

const collectImages = (spreads: readonly Spread[]) =>
  listImages(
    spreads
      .flatMap(({ pages }) => pages)
      .flatMap(({ groups }) => groups?.media ?? [])
      .flatMap((element) => {
        // Texts and frames without a picture give no image and drop out here; their pages fill the
        // gap with a sample.
        const image = imageFromMedia(element);
        return image ? [[element.imageId, image] as const] : [];
      }),
  );

function buildPages(
  spreads: readonly Spread[],
  images: readonly DesignImage[],
  isBook: boolean,
  options: SpreadReadOptions,
): PageRecord[] {
  const firstPages = spreads.map((spread) => mergeSpreadIntoFirstPage(spread.pages, spread));
  const pages = firstPages.map((page, index) =>
    buildPageFromSpreadPage(index, page, images, isBook, options),
  );
  if (!isBook) return pages;
  const cover = firstPages[0]!;
  // The back cover repeats the front's groups with its media emptied, so it has the same format
  // but no frames. The first spread is taken to be the cover.
  const back = { ...cover, groups: { ...cover.groups, media: [] } };
  return [...pages, buildPageFromSpreadPage(0, back, [], isBook, options)];
}

/** Turns a spread document into the fields of a design; nothing for one without spreads. */
export function readSpreadDocument(
  document: SpreadDocument,
  paperFormat: PaperFormatRecord,
  productId: number | string | undefined,
  options: SpreadReadOptions = {},
) {
  // Some documents hold lists of spreads in their list.
  const spreads = document.spreads?.flat();
  if (!spreads?.length) return undefined;
  // The template spread stands for the inner pages when the format is worked out; without one, the
  // first spread does.
  const innerSpread = spreads.find(({ isTemplate }) => isTemplate) ?? spreads[0]!;
  const coverSpread = spreads.find(({ name }) => name === 'Cover');
  const pageCountLimit = document.page_count_limit;

  const format = mapSpreadPaperFormatToCompatibleFormat(
    paperFormat,
    innerSpread,
    coverSpread,
    getCoverSpineBox(document),
    pageCountLimit,
  );
  const box = filterContent(innerSpread.pages[0]?.groups);
  // Replaces the mapped width with that of two halves, so a content box 200 wide gives 400.
  if (box) format.formatObject.visible_width = 2 * box.width;

  const images = collectImages(spreads);
  return {
    format,
    photos: imagesToDesignPhotos(images),
    pages: buildPages(spreads, images, !!coverSpread, options),
    productId,
    isLayflat: true,
    pageCountLimit,
    pageCount: document.page_count,
    productUid: document.product_uid,
    encPublicDesignId: paperFormat.encPublicDesignId,
    productTypeId: document.productTypeId,
    dimensions: document.dimensions,
    spreadDesignStructure: document,
  } satisfies Partial<DesignStructure>;
}
