import { setPhotoInFrame } from '../../design/structure/pages/pageUpdates';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { getImageFrames } from '../../design/structure/record/frames';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { uuid } from '../../helpers/uuid';

/** As many photos a page as it has frames; what the last ones leave empty stays as the template has it. */
export function buildLayflatPagesFromTemplate(
  photos: readonly SourcePhoto[],
  templatePage: PageRecord,
): PageRecord[] {
  const frames = Math.max(1, getImageFrames(templatePage).length);
  return Array.from({ length: Math.ceil(photos.length / frames) }, (_, page) =>
    photos
      .slice(page * frames, (page + 1) * frames)
      .reduce<PageRecord>((filled, photo, frame) => setPhotoInFrame(filled, frame, photo), {
        ...templatePage,
        uuid: uuid(),
      }),
  );
}
