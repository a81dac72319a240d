import { imagesToDesignPhotos } from '../imagesToDesignPhotos';
import { buildPagesFromPublicDesign } from './buildPagesFromPublicDesign';
import { extractDesignImages } from './extractDesignImages';
import type { ShortKeyElement, ShortKeyPage, ShortKeyPages } from './ShortKeyPage';
import { cutSpreads } from './spreadHalves';

const isZero = (value: unknown) => value !== undefined && Number(value) === 0;

/** Pictures whose size is not known count as large as their frames. */
function normalizeElement(element: ShortKeyElement): ShortKeyElement {
  const { w, h, r, pr, spw, sph } = element;
  return {
    ...element,
    ...((isZero(spw) || isZero(sph)) && { spw: w, sph: h }),
    r: Number(pr) ? pr : r,
  };
}

const normalizePage = (page: ShortKeyPage): ShortKeyPage => ({
  ...page,
  elements: Object.fromEntries(
    Object.entries(page.elements ?? {}).map(([key, element]) => [key, normalizeElement(element)]),
  ),
});

/** The pages and photos of a template. With `splitSpreads` its pages are sheets that are cut first. */
export function convertPublicDesignPages(serverPages: ShortKeyPages, splitSpreads = false) {
  const normalized = Object.values(serverPages).map(normalizePage);
  const pages = splitSpreads ? cutSpreads(normalized) : normalized;
  const images = extractDesignImages(pages, {
    supportSampleImages: true,
    supportImageWithoutId: true,
  });
  return {
    format: null,
    photos: imagesToDesignPhotos(images),
    pages: buildPagesFromPublicDesign(pages, images),
  };
}
