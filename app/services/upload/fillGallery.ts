import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { isRealImage } from '../../design/structure/record/images';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { pagesWithUploadedImageDataSelector } from '../../state/designStructureSelectors';
import type { AppThunk, RootState } from '../../state/types';
import { uploadDesignPhotos } from './uploadDesignPhotos';

/**
 * What the gallery of a new design lacks. It may be the copy of another design, for which the photos of its
 * pages have arrived.
 */
export function photosOfNewDesign(design: DesignStructure, state: RootState): SourcePhoto[] {
  const pages = pagesWithUploadedImageDataSelector({ ...state, designStructure: design });
  const shown = pages.flatMap(({ images }) => images.filter(isRealImage));
  return [...design.photos, ...shown.flatMap(({ pid }) => (pid ? { pid } : []))];
}

/** For a design that the shop has added without this phone hearing of it. */
export const fillGallery =
  (design: DesignStructure, customerDesignId: number): AppThunk =>
  (_dispatch, getState) => {
    const photos = photosOfNewDesign(design, getState());
    const state = { ...getState(), designStructure: { ...design, customerDesignId } };
    uploadDesignPhotos(photos, customerDesignId, state).catch(() => {});
  };
