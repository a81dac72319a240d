import { applyLayoutToCanvasHelper } from '../../design/structure/pages/applyLayoutToCanvasHelper';
import { createEmptyPage } from '../../design/structure/pages/createEmptyPage';
import { FIXED_PAGES, normalizeInnerPagesCount } from '../../design/structure/pages/innerPages';
import type {
  DesignStructure,
  PageLayout,
  PageRecord,
} from '../../design/structure/record/DesignStructure';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { isLayflatDesignStructure } from '../../state/designStructureSelectors';
import type { AppThunk } from '../../state/types';
import { changeDesign } from '../design/changeDesign';
import { changePhotobookPageCount } from '../design/changePhotobookPageCount';
import { fetchTemplatePage } from '../design/fetchTemplatePage';
import { includedPhotosSelectorDesignStructure } from './bookPhotoSelectors';
import { buildLayflatPagesFromTemplate } from './buildLayflatPagesFromTemplate';
import { distributePhotosOverLayout } from './distributePhotosOverLayout';

/** The book with these photos on its inner pages, all in one layout. */
export function buildPagesWithLayout(
  { pages, format }: DesignStructure,
  layout: PageLayout,
  photos: SourcePhoto[],
): PageRecord[] {
  if (!format) return pages;
  const innerPages = distributePhotosOverLayout(photos, layout, format, pages);
  return [
    ...pages.slice(0, FIXED_PAGES),
    ...normalizeInnerPagesCount(innerPages, createEmptyPage('inner', format)),
    ...pages.slice(-FIXED_PAGES),
  ];
}

/** The same for a layflat book; rejects when the shop gives no spread for it. */
async function buildSpreadsWithLayout(
  design: DesignStructure,
  layout: PageLayout,
  photos: SourcePhoto[],
): Promise<DesignStructure> {
  const { pages, pageCount, pageCountLimit } = design;
  const id = design.encPublicDesignId ?? design.publicDesignId;
  const template = await fetchTemplatePage(id, pageCount, pages.length);
  const [laidOut] = applyLayoutToCanvasHelper({ ...design, pages: [template] }, 0, layout);
  const spreads = buildLayflatPagesFromTemplate(photos, laidOut ?? template);
  const { min, max, increment } = pageCountLimit ?? {};
  return changePhotobookPageCount({
    ...design,
    pages: [
      pages[0]!,
      ...normalizeInnerPagesCount(spreads, template, max, increment, min),
      pages.at(-1)!,
    ],
  });
}

/** New pages of the book will have this layout, too. Resolves with whether anything changed. */
export const applyLayoutToAllExistingPagesAction =
  (layout: PageLayout): AppThunk<Promise<boolean>> =>
  (dispatch, getState) =>
    dispatch(
      changeDesign(async (design) => {
        const photos = includedPhotosSelectorDesignStructure(getState());
        const changed = isLayflatDesignStructure(getState())
          ? await buildSpreadsWithLayout(design, layout, photos)
          : { ...design, pages: buildPagesWithLayout(design, layout, photos) };
        return { ...changed, defaultLayout: layout };
      }),
    );
