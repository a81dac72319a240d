/*
 * Works out which pictures stand for a design: an ordered list for its product page and a single
 * one for a listing. The product type decides first, through early returns, and what no branch
 * claims reaches the general case, where finish, trim, page count and folding shape the result.
 * Addresses are built from the preview id, view, page and current locale, unless the design, the
 * chosen frame or the app's bundle already supplies the picture.
 */
import { getLocale } from '../../localisation/locale';
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { SpotFinishEnum, TrimIdEnum } from '../../products/finishes';
import {
  isActivityPosterTypeId,
  isArtisticPosterTypeId,
  isBookTypeId,
  isFrameTypeId,
  isNotebookTypeId,
} from '../../products/productTypePredicates';
import { settings } from '../../settings';

export const DESIGN_LIBRARY_BASE_URL = settings.designLibraryUrl;

/** A frame that the customer picked for a poster. */
export interface ChosenFrame {
  previewUrl?: string | null;
}

/** An address, or a picture that ships with the app. */
export type DesignPicture = string | number;

/**
 * `require` gives an asset number for a bundled image, not an address; hence the number in
 * `DesignPicture`.
 */
const FRAME_SIZES: number = require('../../../image/frames/frame_size.jpg');

const address = ({ previewId }: Pick<CatalogueDesign, 'previewId'>, view: string, page = 1) =>
  `${DESIGN_LIBRARY_BASE_URL}/do/${previewId}/${view}-p${page}-${getLocale()}`;

function notebookPattern({ availableExtraParams, extraParams }: CatalogueDesign) {
  // The parameter is found by its key, then the entry by the value that the design carries. If
  // either is missing the result is undefined, and the product page simply shows no pattern.
  const patterns = availableExtraParams?.find(({ key }) => key === 'notebookPattern')?.values;
  return patterns?.find(({ value }) => value === extraParams?.notebookPattern)?.previewUrl;
}

/**
 * Ids may come as text, so they are compared as numbers: '1' equals a `none` of 1. Undefined,
 * null, 0 and '' count as not chosen as well.
 */
const isChosen = (id: unknown, none: number) => Boolean(id) && Number(id) !== none;

/** The pictures of a design's product page. */
export function getPreviews(design: CatalogueDesign, frame?: ChosenFrame | null): DesignPicture[] {
  const { productTypeId, spotFinishId, trimId, totalPages = 1, isFolded } = design;
  const view = (name: string, ...pages: number[]) =>
    pages.map((page) => address(design, name, page));

  if (isActivityPosterTypeId(productTypeId)) return view('listing_large', 1);
  if (isArtisticPosterTypeId(productTypeId)) {
    // A frame with its own picture replaces all views of the poster. One without a picture keeps
    // the page and wall views and adds the sizes; with no frame at all the 3D view leads and the
    // sizes are left out.
    if (frame?.previewUrl) return [frame.previewUrl, FRAME_SIZES];
    const poster = [...view('preview_page', 1), ...view('preview_on_wall_medium', 1)];
    return frame ? [...poster, FRAME_SIZES] : [...view('medium_3d', 1), ...poster];
  }
  if (isBookTypeId(productTypeId)) {
    // The numbers are in order of display, so page 2 comes last on purpose of this list.
    return [...view('medium_perspective', 1), ...view('preview_page', 1, 4, 5, 6, 7, 2)];
  }
  if (isNotebookTypeId(productTypeId)) {
    const pattern = notebookPattern(design);
    return [
      ...view('medium_perspective', 1),
      ...view('preview_page', 1, 2),
      ...(pattern ? [pattern] : []),
    ];
  }
  const finish = isChosen(spotFinishId, SpotFinishEnum.UNDEFINED) ? `_spot_${spotFinishId}` : '';
  const trim = isChosen(trimId, TrimIdEnum.UNDEFINED) ? `_trim_${trimId}` : '';
  // A folded design with two pages gives 1, 2, 3, 4. Pages 3 and 4 depend on folding alone, so a
  // flat design with `totalPages` 4 still shows just 1 and 2.
  const pages = [1, ...(totalPages > 1 ? [2] : []), ...(isFolded ? [3, 4] : [])];
  return [
    ...view(`preview_page${finish}${trim}`, ...pages),
    ...(frame || isFrameTypeId(productTypeId) ? [FRAME_SIZES] : []),
  ];
}

/** The picture by which a design is listed. */
export function getThumbnail(design: CatalogueDesign, page = 1): string {
  const { thumbnail, productTypeId } = design;
  // A single text serves every page and product type, so it is checked first. A list waits until
  // the last line, which means that notebooks, books and activity posters never use it.
  if (thumbnail && !Array.isArray(thumbnail)) return thumbnail;
  if (isNotebookTypeId(productTypeId) || isBookTypeId(productTypeId)) {
    return address(design, 'medium_perspective');
  }
  if (isActivityPosterTypeId(productTypeId)) return address(design, 'small_3d');
  // Page 2 reads index 1; a missing or empty entry gives way to the built address of the same
  // page.
  return thumbnail?.[page - 1] || address(design, 'medium_3d', page);
}
