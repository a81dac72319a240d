import { useCallback, useEffect, useRef, useState } from 'react';
import { useStillShown } from '../../../helpers/useStillShown';
import { setPhotosOnSelectScreen } from '../../../services/photoSelection/selectAllPhotos';
import { convertFilteredPhotosToSections } from '../../../services/photoSources/device/convertFilteredPhotosToSections';
import {
  convertGetImageResponse2Photo,
  getGroupedImagesForAlbum,
} from '../../../services/photoSources/device/devicePhotos';
import { getMappedImagesForAlbum } from '../../../services/photoSources/device/filteredPhotos';
import { useDispatch, useSelector, useStore } from '../../../state/hooks';
import type { PhotoDaySection } from '../../../state/storagePhotoSelection';
import * as storagePhotoSelection from '../../../state/storagePhotoSelection';

const PAGE = 500;
const FILTERED_PAGE = 100;

const toTime = (date?: string | number | null) => (date ? new Date(date).getTime() : undefined);

/** Reads the current album page by page into the state, and anew when the album changes. */
export function useDevicePhotos() {
  const dispatch = useDispatch();
  const { getState } = useStore();
  const album = useSelector((state) => state.photoAlbums.album?.localIdentifier);
  const dateFrom = useSelector((state) => state.storagePhotoSelection.dateFrom);
  const dateTo = useSelector((state) => state.storagePhotoSelection.dateTo);
  const [isLoading, setIsLoading] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  /** A new record at each refresh: what was read for another one is no longer wanted. */
  const reading = useRef({ offset: 0, isBusy: false, isComplete: false });

  const show = useCallback(
    (sections: PhotoDaySection[], rest: object = {}) => {
      dispatch(storagePhotoSelection.setData({ ...rest, sections }));
      dispatch(setPhotosOnSelectScreen(sections.flatMap(({ data }) => data)));
    },
    [dispatch],
  );

  const readMore = useCallback(async () => {
    const own = reading.current;
    if (own.isBusy || own.isComplete) return;
    own.isBusy = true;
    const { photoAlbums, storagePhotoSelection } = getState();
    const albumId = photoAlbums.album?.localIdentifier;
    const { getImagesForAlbumOptions: before } = storagePhotoSelection;
    const getShown = () => getState().storagePhotoSelection.sections ?? [];
    setHasFailed(false);
    try {
      if (before) {
        const options = {
          ...before,
          offset: (before.offset ?? 0) + (before.batchCount ?? 0),
          batchCount: FILTERED_PAGE,
        };
        const { filteredPhotos, unusedPhotos } = await getMappedImagesForAlbum(albumId, options);
        if (own !== reading.current) return;
        const unused = getState().storagePhotoSelection.unusedPhotos ?? [];
        show(convertFilteredPhotosToSections(filteredPhotos, getShown()), {
          unusedPhotos: [...unused, ...unusedPhotos],
          getImagesForAlbumOptions: options,
        });
        return;
      }
      const days = await getGroupedImagesForAlbum(albumId, 'days', {
        startDate: toTime(storagePhotoSelection.dateFrom),
        endDate: toTime(storagePhotoSelection.dateTo),
        offset: own.offset,
        batchCount: PAGE,
        newestFirst: true,
      });
      if (own !== reading.current) return;
      const photos = Object.entries(days).map(
        ([day, images]) => [day, images.map(convertGetImageResponse2Photo)] as const,
      );
      own.isComplete = photos.length === 0;
      if (own.isComplete && own.offset > 0) return;
      const shown = own.offset > 0 ? getShown() : null;
      show(convertFilteredPhotosToSections(Object.fromEntries(photos), shown));
      own.offset += PAGE;
    } catch {
      // What is shown stays, and the end of the list asks for this page again.
      if (own === reading.current) setHasFailed(true);
    } finally {
      own.isBusy = false;
      if (own === reading.current) setIsLoading(false);
    }
  }, [getState, show]);

  /** Shows no photo until the next refresh: "select all" must not mean an album about to go. */
  const pause = useCallback(() => {
    reading.current = { offset: 0, isBusy: true, isComplete: false };
    setIsLoading(true);
    show([]);
  }, [show]);

  const isShown = useStillShown();
  const refresh = useCallback(() => {
    // Another picker may be open by now.
    if (!isShown.current) return;
    pause();
    reading.current.isBusy = false;
    readMore();
  }, [pause, readMore]);

  const isFirst = useRef(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another album or other days
  useEffect(() => {
    // A filtered album is read already, and goes on at the end of the list.
    const isFiltered = !!getState().storagePhotoSelection.getImagesForAlbumOptions;
    if (!isFirst.current || !isFiltered) refresh();
    isFirst.current = false;
  }, [album, dateFrom, dateTo, refresh]);

  useEffect(
    () => () => {
      reading.current = { offset: 0, isBusy: true, isComplete: true };
    },
    [],
  );

  return { isLoading, hasFailed, readMore, refresh, pause };
}
