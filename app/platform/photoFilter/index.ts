import { type PhotoQuery, photoLibrary } from '../photoLibrary';
import { groupByDays } from '../photoLibrary/groupByDays';
import { shellModule } from '../shellModule';
import { groupSimilar } from './groupSimilar';
import type { FilteredPhotos } from './types';

export type * from './types';

interface ShellFilter {
  getPhotos(query: object): Promise<FilteredPhotos>;
  cancel(options: object): void;
}

const getShell = () => shellModule<ShellFilter>('RNPhotosFilteringManager');

/** Reads an album and puts photos of one moment together, so that one of them can be chosen. */
export const photoFilter = {
  async getPhotos(query: PhotoQuery): Promise<FilteredPhotos> {
    const shell = getShell();
    if (shell) return shell.getPhotos({ ...query, groupBy: 'DAYS' });
    return { photos: groupByDays(groupSimilar(await photoLibrary.getImages(query))) };
  },
  cancel: () => getShell()?.cancel({}),
};
