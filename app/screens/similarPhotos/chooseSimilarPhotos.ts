import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { getUris, isPhotoInList } from '../../services/photoSelection/photoLists';
import type { PhotoDaySection } from '../../state/storagePhotoSelection';

const uriOf = ({ image }: SourcePhoto) => image?.uri;

/** The photos of one moment: the one that stands for them first. */
export const getGroup = (photo: SourcePhoto): SourcePhoto[] => [
  { ...photo, similarPhotos: null },
  ...(photo.similarPhotos ?? []),
];

/** Lets another photo stand for the group. */
function replaceFace(sections: PhotoDaySection[], face: SourcePhoto, next: SourcePhoto) {
  const others = (face.similarPhotos ?? []).filter((photo) => uriOf(photo) !== uriOf(next));
  const nextFace = { ...next, similarPhotos: [{ ...face, similarPhotos: null }, ...others] };
  return sections.map((section) =>
    isPhotoInList(face, section.data)
      ? {
          ...section,
          data: section.data.map((photo) => (uriOf(photo) === uriOf(face) ? nextFace : photo)),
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
  const groupUris = getUris(group);
  const chosenUris = getUris(chosen);
  const before = getUris(photos);
  const kept = photos.filter((each) => !groupUris.has(uriOf(each)) || chosenUris.has(uriOf(each)));
  const added = chosen
    .filter((each) => !before.has(uriOf(each)))
    .flatMap((each) => group.find((own) => uriOf(own) === uriOf(each)) ?? []);
  if (added.length === 0 && kept.length === photos.length) return undefined;

  const all = [...kept, ...added];
  const next = isPhotoInList(photo, all)
    ? undefined
    : all.find((each) => groupUris.has(uriOf(each)));
  return { photos: all, sections: next ? replaceFace(sections, photo, next) : sections };
}
