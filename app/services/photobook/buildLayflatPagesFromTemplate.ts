import { setPhotoInFrame } from '../../design/structure/pages/pageUpdates';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { uuid } from '../../helpers/uuid';

/** Two photos a page; a single one at the end leaves the second frame as the template has it. */
export function buildLayflatPagesFromTemplate(
  photos: readonly SourcePhoto[],
  templatePage: PageRecord,
): PageRecord[] {
  const pages: PageRecord[] = [];
  for (let first = 0; first < photos.length; first += 2) {
    const page = setPhotoInFrame({ ...templatePage, uuid: uuid() }, 0, photos[first]);
    pages.push(setPhotoInFrame(page, 1, photos[first + 1]));
  }
  return pages;
}
