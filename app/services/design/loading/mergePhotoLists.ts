import { uniquePhotos } from '../../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';

/** The photos of both lists, each once: the one on the phone and its upload are the same photo. */
export const mergePhotoLists = (first: SourcePhoto[], second: SourcePhoto[]) =>
  uniquePhotos([...first, ...second]);
