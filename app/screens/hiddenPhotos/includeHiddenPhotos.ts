import { withoutPhotos } from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { dayOf } from '../../platform/photoLibrary/groupByDays';
import { MAX_PAGES_AMOUNT } from '../../products/pageCounts';
import type { PhotoDaySection } from '../../state/storagePhotoSelection';
import * as storagePhotoSelection from '../../state/storagePhotoSelection';
import type { AppThunk } from '../../state/types';

/** The photo at the end of its day; a day that is new stands in its place among the others. */
function addToDay(sections: PhotoDaySection[], photo: SourcePhoto): PhotoDaySection[] {
  const title = dayOf(photo.timestamp ?? 0);
  if (sections.some((section) => section.title === title)) {
    return sections.map((section) =>
      section.title === title ? { ...section, data: [...section.data, photo] } : section,
    );
  }
  return [...sections, { title, data: [photo] }].sort((a, b) => b.title.localeCompare(a.title));
}

/** Brings photos that were left out back to their days, and chooses them. */
export const includeHiddenPhotos =
  (chosen: SourcePhoto[]): AppThunk =>
  (dispatch, getState) => {
    const { photos, sections = [], unusedPhotos = [] } = getState().storagePhotoSelection;
    dispatch(
      storagePhotoSelection.setData({
        sections: chosen.reduce(addToDay, sections),
        // A book may have more photos than that already.
        photos: [...photos, ...chosen].slice(0, Math.max(MAX_PAGES_AMOUNT, photos.length)),
        unusedPhotos: withoutPhotos(unusedPhotos, chosen),
      }),
    );
  };
