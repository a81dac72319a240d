import { createResponsiveLayout } from '../../design/layouts/createResponsiveLayout';
import { applyLayoutToPageHelper } from '../../design/structure/pages/applyLayout';
import { createPageFromLayout } from '../../design/structure/pages/createPageFromLayout';
import { getNextLayoutForPage } from '../../design/structure/pages/validLayouts';
import type {
  DesignFormat,
  DesignStructure,
  PageRecord,
} from '../../design/structure/record/DesignStructure';
import { getIncludedPhotos } from '../../design/structure/record/getIncludedPhotos';
import { isRealImage, photoToDesignImage } from '../../design/structure/record/images';
import { LayoutType } from '../../design/structure/record/LayoutType';
import { getFilledInnerPages, isSamePhoto } from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { uuid } from '../../helpers/uuid';
import * as designStructure from '../../state/designStructure';
import { setPages } from '../../state/designStructure';
import { setCurrentPageIndex } from '../../state/editor';
import type { AppThunk } from '../../state/types';

/** A print has the size of its page, where the shop names no format. */
function getPrintFormat(design: DesignStructure): DesignFormat | null {
  const page = design.pages[0]?.format;
  if (design.format || !page) return design.format;
  const { productId, productTypeId, categoryId, encPublicDesignId } = design;
  const formatObject = {
    ...page,
    name: '',
    product_id: productId,
    product_type_id: productTypeId,
    category_id: categoryId,
    public_design_id: encPublicDesignId,
    inner_page: page,
  };
  return { formatName: '', formatObject } as DesignFormat;
}

/** Prints have no cover: all of them can take every layout. */
export const setUpPhotoPrints = (): AppThunk => (dispatch, getState) => {
  const design = getState().designStructure;
  const pages = design.pages.map(
    (page): PageRecord => (page.type === 'inner' ? page : { ...page, type: 'inner' }),
  );
  dispatch(designStructure.setSagaData({ pages, format: getPrintFormat(design) }));
};

/** The print takes the layout that lies so many steps from its own, and is worked on from then on. */
export const stepPrintLayout =
  (pageIndex: number, step: number): AppThunk =>
  (dispatch, getState) => {
    const design = getState().designStructure;
    const page = design.pages[pageIndex];
    if (!page || !design.format) return;
    const layout = getNextLayoutForPage(design.format.formatObject, page, step);
    if (layout) dispatch(setPages(applyLayoutToPageHelper(design, pageIndex, layout)));
    dispatch(setCurrentPageIndex(pageIndex));
  };

/** The same print once more, right after it. */
export const duplicatePage =
  (pageIndex: number): AppThunk =>
  (dispatch, getState) => {
    const { pages } = getState().designStructure;
    const page = pages[pageIndex];
    if (!page) return;
    const next = pageIndex + 1;
    dispatch(setPages([...pages.slice(0, next), { ...page, uuid: uuid() }, ...pages.slice(next)]));
  };

/** A photo from edge to edge. */
function createPrint(format: DesignFormat, photo: SourcePhoto) {
  const image = photoToDesignImage(photo);
  const { width, height } = image;
  const layout = createResponsiveLayout(format.formatObject, LayoutType.FULL, width, height);
  return createPageFromLayout('inner', format, layout, [image]);
}

/**
 * Prints of photos that are no longer wanted go, as those do that nobody has filled; each new photo
 * gets a print of its own.
 */
export const applyPhotosToPrints =
  (photos: SourcePhoto[]): AppThunk =>
  (dispatch, getState) => {
    const { pages, format } = getState().designStructure;
    if (!format) return;
    const shows = (page: PageRecord, photo: SourcePhoto) =>
      page.images.some((image) => isRealImage(image) && isSamePhoto(image, photo));
    const excluded = photos.filter((photo) => photo.excluded);
    const kept = getFilledInnerPages(pages).filter(
      (page) => !excluded.some((photo) => shows(page, photo)),
    );
    const added = getIncludedPhotos(photos).filter(
      (photo) => !kept.some((page) => shows(page, photo)),
    );
    dispatch(
      designStructure.setData({
        photos,
        pages: [...kept, ...added.map((photo) => createPrint(format, photo))],
      }),
    );
  };
