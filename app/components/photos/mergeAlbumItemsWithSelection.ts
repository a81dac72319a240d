import { uniquePhotos } from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';

/** What a picker shows of an album: its photos in the order of their source, each of them once. */
export const mergeAlbumItemsWithSelection = (items: readonly SourcePhoto[]) => uniquePhotos(items);
