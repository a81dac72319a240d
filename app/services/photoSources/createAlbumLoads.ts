import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import type { PhotoAlbum } from '../../state/PhotoAlbum';
import type { RootState } from '../../state/types';

interface Browsing {
  currentAlbum: PhotoAlbum | null;
  currentAlbumItems: SourcePhoto[];
}

type Photos = Promise<SourcePhoto[]>;

/**
 * The loads of one source's albums. Only the latest counts, and only while the customer stays in its
 * album: what comes later is not stored, and whoever waited for it gets what counts now.
 */
export function createAlbumLoads(select: (state: RootState) => Browsing) {
  let latest: { album: PhotoAlbum | null; photos: Photos } | undefined;

  return {
    /** The photos that are on their way for the current album. */
    running: (state: RootState): Photos | undefined =>
      latest?.album === select(state).currentAlbum ? latest?.photos : undefined,

    /** `load` answers how to store what it brought, and may ask whether it still counts. */
    start(getState: () => RootState, load: (isWanted: () => boolean) => Promise<() => void>) {
      const album = select(getState()).currentAlbum;
      const isWanted = () => latest === own && select(getState()).currentAlbum === album;
      const end = (use: () => void): SourcePhoto[] | Photos => {
        const isStillWanted = isWanted();
        if (latest === own) latest = undefined;
        if (isStillWanted) use();
        return latest?.photos ?? select(getState()).currentAlbumItems;
      };
      const photos: Photos = load(isWanted).then(end, (failure) =>
        end(() => {
          throw failure;
        }),
      );
      const own = { album, photos };
      latest = own;
      return photos;
    },
  };
}
