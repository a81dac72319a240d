import { useEffect, useRef, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import type { DesignImage } from '../../design/structure/record/DesignStructure';
import { STORAGE_TYPE_GOOGLE_PHOTOS } from '../../design/structure/record/storageTypes';
import {
  getCloudPhotoMediaItem,
  type MediaItemUrls,
} from '../../services/photoSources/google/getCloudPhotoMediaItem';

const MOST_ERRORS = 3;

/**
 * Cloud photos have addresses that expire. The photo comes back with new ones once `onError` has been
 * called; a picture that stays broken is asked for three times.
 */
export function useFreshPhoto(photo: DesignImage) {
  const { width } = useWindowDimensions();
  const [fresh, setFresh] = useState<{ spi: DesignImage['spi']; urls: Partial<MediaItemUrls> }>();
  const errors = useRef(0);
  const { spi, storageType } = photo;

  async function refresh() {
    if (storageType !== STORAGE_TYPE_GOOGLE_PHOTOS || !spi) return;
    setFresh(undefined);
    setFresh({ spi, urls: await getCloudPhotoMediaItem(spi, width) });
  }

  const isOfOtherPhoto = !!fresh && fresh.spi !== spi;
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each photo that takes the place
  useEffect(() => {
    if (isOfOtherPhoto) refresh();
  }, [isOfOtherPhoto, spi]);

  return {
    // An answer may come when the frame has long had another photo.
    photo: fresh && !isOfOtherPhoto ? { ...photo, ...fresh.urls } : photo,
    onError() {
      errors.current += 1;
      if (errors.current <= MOST_ERRORS) refresh();
    },
  };
}
