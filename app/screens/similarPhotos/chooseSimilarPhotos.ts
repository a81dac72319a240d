import { isPhotoInList, withoutPhotos } from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { getKeptPhotos } from '../../services/photoSelection/photoLists';
import type { PhotoDaySection } from '../../state/storagePhotoSelection';

/** The photos of one moment: the one that stands for them first. */
export const getGroup = (photo: SourcePhoto): SourcePhoto[] => [
  { ...photo, similarPhotos: null },
  ...(photo.similarPhotos ?? []),
];

/** Lets another photo stand for the group. */
function replaceFace(sections: PhotoDaySection[], face: SourcePhoto, next: SourcePhoto) {
  const others = withoutPhotos(face.similarPhotos ?? [], [next]);
  const nextFace = { ...next, similarPhotos: [{ ...face, similarPhotos: null }, ...others] };
  return sections.map((section) =>
    isPhotoInList(face, section.data)
      ? {
          ...section,
          data: section.data.map((photo) => (isPhotoInList(photo, [face]) ? nextFace : photo)),
        }
      : section,
  );
}

/**
 * The selection and the days once these photos of a group are chosen, and no others of it; nothing
 * when they were before.
 */
export function chooseSimilarPhotos(
  {
    photo,
    photos,
    sections,
  }: { photo: SourcePhoto; photos: SourcePhoto[]; sections: PhotoDaySection[] },
  chosen: readonly SourcePhoto[],
) {
  const group = [photo, ...(photo.similarPhotos ?? [])];
  const kept = withoutPhotos(photos, withoutPhotos(group, chosen));
  const added = withoutPhotos(chosen, photos).flatMap((each) => getKeptPhotos(group, [each]));
  if (added.length === 0 && kept.length === photos.length) return undefined;

  const all = [...kept, ...added];
  const next = isPhotoInList(photo, all) ? undefined : getKeptPhotos(all, group)[0];
  return { photos: all, sections: next ? replaceFace(sections, photo, next) : sections };
}
