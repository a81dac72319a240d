import { useEffect, useState } from 'react';
import { whenIdle } from '../../../helpers/whenIdle';
import { photoLibrary } from '../../../platform/photoLibrary';
import { openDevicePhotos } from '../../../services/photoSources/device/openDevicePhotos';
import { requestPhotoPermission } from '../../../services/photoSources/device/requestPhotoPermission';
import { useDispatch, useSelector } from '../../../state/hooks';

/** Asks for the phone's photos, and reads their albums. */
export function useDeviceAlbums() {
  const dispatch = useDispatch();
  const { accessGranted, albums } = useSelector((state) => state.photoAlbums);
  const [isRead, setIsRead] = useState(false);
  useEffect(
    () =>
      whenIdle(() => {
        dispatch(openDevicePhotos(requestPhotoPermission))
          .catch(() => {})
          .finally(() => setIsRead(true));
      }),
    [dispatch],
  );
  // Where people add photos by themselves, there is nothing to ask for, and may be no album yet.
  const addsByHand = !!photoLibrary.import;
  const isGranted = accessGranted ?? addsByHand;
  return {
    albums,
    isGranted,
    isReading: isGranted && albums.length === 0 && !(isRead && addsByHand),
  };
}
