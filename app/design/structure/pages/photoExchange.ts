import type { DesignStructure, PageRecord } from '../record/DesignStructure';
import type { SourcePhoto } from '../record/SourcePhoto';
import { replacePhotoOnPage } from './pageUpdates';

/** What frames are to show from now on: by "frame_<page>_<frame>" the address of a photo, "" for none. */
export type PhotoExchangeMap = Record<string, string | null | undefined>;

/** What one frame of a page is to show. */
export interface FramePhotoEntry {
  frame: number;
  /** Without one the frame is emptied. */
  imageData?: SourcePhoto | null;
  rotationAngle?: number;
}

export const getFrameKey = (pageIndex: number, frameIndex: number) =>
  `frame_${pageIndex}_${frameIndex}`;

export const findPhotoByUri = (photos: readonly SourcePhoto[], uri: string) =>
  photos.find(({ image, preview, thumbnail }) =>
    [image?.uri, preview?.uri, thumbnail?.uri].includes(uri),
  );

/** How the page has turned the photo already. */
function getRotationOnPage(page: PageRecord | undefined, uri: string) {
  const index = page?.images.findIndex((image) =>
    [image?.uri, image?.previewUri, image?.thumbnailUri].includes(uri),
  );
  const placement = page?.frameImageMap.find(({ imageIdx }) => imageIdx === index);
  return placement?.position?.rotationAngle ?? 0;
}

/** By page index, in the order in which the frames were named. */
export function parsePhotoExchange(
  exchange: PhotoExchangeMap,
  photos: readonly SourcePhoto[],
  { pages }: Pick<DesignStructure, 'pages'>,
) {
  const entries: Record<number, FramePhotoEntry[]> = {};
  for (const [key, uri] of Object.entries(exchange)) {
    const [, page, frame] = /^frame_(\d+)_(-?\d+)$/.exec(key) ?? [];
    if (!page || !frame) continue;
    entries[Number(page)] ??= [];
    entries[Number(page)]!.push({
      frame: Number(frame),
      imageData: uri ? findPhotoByUri(photos, uri) : undefined,
      rotationAngle: uri ? getRotationOnPage(pages[Number(page)], uri) : 0,
    });
  }
  return entries;
}

/**
 * Two frames of a page are only named together when a photo is dragged from one to the other. They
 * change places whatever they hold: the photos may have left the design's list, and one may be a sample.
 */
export const isPhotoSwapExchange = (entries: readonly FramePhotoEntry[]) => entries.length > 1;

/** The frame stays, and waits for another photo. */
export function clearFrameImage(page: PageRecord, frameIndex: number) {
  const image = page.images[page.frameImageMap[frameIndex]?.imageIdx ?? -1];
  return image && !image.isSample ? replacePhotoOnPage(page, frameIndex, { isSample: true }) : page;
}
