import { useCallback, useEffect, useRef, useState } from 'react';
import { useIsLate } from '../../common/useIsLate';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { latestOnly } from '../../helpers/latestOnly';
import { MINUTE } from '../../helpers/timeUnits';
import { useLatest } from '../../helpers/useLatest';
import { appState } from '../../platform/appState';
import { useDispatch } from '../../state/hooks';
import type { PhotoAlbum } from '../../state/PhotoAlbum';
import type { AppThunk } from '../../state/types';

export type Load = (options?: { forceRefresh?: boolean }) => AppThunk<Promise<SourcePhoto[]>>;

/** The addresses of Google's pictures are valid for an hour. */
const VALIDITY = 50 * MINUTE;

interface Album {
  /** Its picker is on top. */
  isActive: boolean;
  currentAlbum: PhotoAlbum | null;
  /** Nothing is loaded of it. */
  isEmpty: boolean;
  /** Loads it from its start. */
  fetchAlbumPhotos: Load;
  /** There is none, or it can't be shown. */
  leave: () => void;
  /** Forgets where the customer was in the source. */
  reset?: () => void;
}

/** Loads the current album when the picker opens, if its pictures have expired on return, and by `load`. */
export function useAlbumLoad(album: Album) {
  const dispatch = useDispatch();
  const [isLoading, setIsLoading] = useState(true);
  const [round, setRound] = useState(0);
  const isLate = useIsLate(isLoading ? String(round) : null);
  // What is needed when the loading ends, which may be long after it began.
  const latest = useLatest(album);
  const [beginLoad] = useState(latestOnly);
  const loadedAt = useRef(0);

  const load = useCallback(
    async (forceRefresh = false) => {
      const isLatest = beginLoad();
      if (!latest.current.currentAlbum?.localIdentifier) return latest.current.leave();
      loadedAt.current = Date.now();
      setIsLoading(true);
      setRound((before) => before + 1);
      try {
        await dispatch(latest.current.fetchAlbumPhotos({ forceRefresh }));
        if (isLatest()) setIsLoading(false);
      } catch {
        if (!isLatest()) return;
        latest.current.leave();
        latest.current.reset?.();
      }
    },
    [dispatch, beginLoad],
  );

  useEffect(() => {
    load();
    const stop = appState.onReturn(() => {
      if (Date.now() - loadedAt.current > VALIDITY) load(true);
    });
    return () => {
      stop();
      beginLoad();
    };
  }, [load, beginLoad]);

  const { isActive } = album;
  const isGone = !isLoading && album.isEmpty;
  const wasAway = useRef(false);
  useEffect(() => {
    // The service was disconnected meanwhile.
    if (isActive && wasAway.current && isGone) latest.current.leave();
    wasAway.current = !isActive;
  }, [isActive, isGone]);

  return { isLoading, isLate, load };
}
