/*
 * Adds photos to a book by building its list of pages anew. Inner pages that hold photos go first,
 * pages made for the new photos follow, and normalizeInnerPagesCount settles the number, with a
 * blank or template page to fill up with. The flipbook path does this at once; the layflat path
 * first awaits a template page and hands its result to changePhotobookPageCount. Both use
 * withPages, so that the list of photos follows the new order of pages.
 */
import { createPhotobookCoverPage } from '../../design/layouts/buildPhotobookPages';
import { createEmptyPage } from '../../design/structure/pages/createEmptyPage';
import { normalizeInnerPagesCount } from '../../design/structure/pages/innerPages';
import { createInnerPageWithPhoto } from '../../design/structure/pages/pageUpdates';
import type { DesignStructure, PageRecord } from '../../design/structure/record/DesignStructure';
import { photoToDesignImage } from '../../design/structure/record/images';
import {
  getFilledInnerPages,
  sortPhotosByPageOrder,
} from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { uuid } from '../../helpers/uuid';
import { changePhotobookPageCount } from '../design/changePhotobookPageCount';
import { fetchTemplatePage } from '../design/fetchTemplatePage';
import { buildLayflatPagesFromTemplate } from './buildLayflatPagesFromTemplate';
import { distributePhotosOverLayout } from './distributePhotosOverLayout';

const withPages = (design: DesignStructure, pages: PageRecord[], photos: SourcePhoto[]) => ({
  ...design,
  pages,
  photos: sortPhotosByPageOrder([...design.photos, ...photos], pages),
});

/** New pages after those that have photos; blank ones go. */
export function includePhotosInFlipbook(
  design: DesignStructure,
  photos: SourcePhoto[],
): DesignStructure {
  const { format, defaultLayout } = design ?? {};
  // Without pages, format or photos the very design comes back, so the cover at index 0 is sure to
  // exist below.
  if (!design?.pages?.length || !format || photos.length === 0) return design;
  const blankCover = createEmptyPage('cover', format);
  const newPages = defaultLayout
    ? distributePhotosOverLayout(photos, defaultLayout, format)
    : photos.map((photo) => createInnerPageWithPhoto(format, photoToDesignImage(photo)));
  const innerPages = [...getFilledInnerPages(design.pages), ...newPages];
  // The front cover is carried over, the other three are made anew. The second blank one is a copy
  // of the first and needs a uuid of its own, or two pages would share one id.
  const pages = [
    design.pages[0]!,
    blankCover,
    ...normalizeInnerPagesCount(innerPages, createEmptyPage('inner', format)),
    { ...blankCover, uuid: uuid() },
    createPhotobookCoverPage(format),
  ];
  return withPages(design, pages, photos);
}

/** Rejects when the shop gives no page for the photos. */
export async function includePhotosInLayflat(
  design: DesignStructure,
  photos: SourcePhoto[],
): Promise<DesignStructure> {
  if (!design?.pages?.length || photos.length === 0) return design;
  const templatePage = await fetchTemplatePage(
    design.encPublicDesignId ?? design.publicDesignId,
    design.pageCount,
    design.pages.length,
  );
  const innerPages = [
    ...getFilledInnerPages(design.pages),
    ...buildLayflatPagesFromTemplate(photos, templatePage),
  ];
  const { min, max, increment } = design.pageCountLimit ?? {};
  // A layflat book has one cover at either end and no blank ones, so the first and last pages
  // frame the spreads.
  const pages = [
    design.pages[0]!,
    ...normalizeInnerPagesCount(innerPages, templatePage, max, increment, min),
    design.pages.at(-1)!,
  ];
  return changePhotobookPageCount(withPages(design, pages, photos));
}
