/*
 * Shows a warning once the number of chosen photos reaches the store's limit.
 */
import { MessageBanner } from '../../common/banners/MessageBanner';
import { tr } from '../../localisation/tr';
import { maxPhotosCountSelector } from '../../services/photoSelection/maxPhotosCountSelector';
import { useSelector } from '../../state/hooks';

export function MaxPhotosWarningBanner() {
  // Reaching the limit is enough: with a limit of 100, the hundredth photo brings the banner.
  const isFull = useSelector(
    (state) => state.storagePhotoSelection.photos.length >= maxPhotosCountSelector(state),
  );
  if (!isFull) return null;
  return <MessageBanner info={tr('select_photos.maximum_number_of_photos_warning.message')} />;
}
