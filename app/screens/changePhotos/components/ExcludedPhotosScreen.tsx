/*
 * Connects the shared photo grid to the photos left out of the book, with a button that brings the
 * ticked ones back in. The move changes the selection in the store, and the grid follows through
 * the selector.
 */
import { tr } from '../../../localisation/tr';
import { visibleExcludedPhotosSelector } from '../../../services/photobook/bookPhotoSelectors';
import { includeSelectedPhotos } from '../../../services/photobook/bookPhotoThunks';
import { useDispatch, useSelector } from '../../../state/hooks';
import { BookPhotosGrid } from './BookPhotosGrid';

/** Photos that are kept with the book, on none of its pages. */
export function ExcludedPhotosScreen() {
  const dispatch = useDispatch();
  return (
    <BookPhotosGrid
      photos={useSelector(visibleExcludedPhotosSelector)}
      moveTitle={tr('change_photos.include')}
      onMove={() => dispatch(includeSelectedPhotos())}
    />
  );
}
