/*
 * Shows the photos chosen for the book, with a button above the grid to add more and a tooltip
 * about low resolution. Excluding ticked photos goes through the store, so they leave this list
 * when the selector runs again.
 */
import { StyleSheet } from 'react-native';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { tr } from '../../../localisation/tr';
import { includedPhotosSelector } from '../../../services/photobook/bookPhotoSelectors';
import { excludeSelectedPhotos } from '../../../services/photobook/bookPhotoThunks';
import { startAddMorePhotos } from '../../../services/photoSelection/startAddMorePhotos';
import { useDispatch, useSelector } from '../../../state/hooks';
import { BookPhotosGrid } from './BookPhotosGrid';
import { LowResolutionPhotosTooltip } from './LowResolutionPhotosTooltip';

export function IncludedPhotosScreen() {
  const dispatch = useDispatch();
  // Feeds both the tooltip and the grid, so the warning goes once the last photo of low resolution
  // is excluded.
  const photos = useSelector(includedPhotosSelector);
  return (
    <>
      <ThemeButton
        secondary
        title={tr('change_photos.included.add_more_photos')}
        onPress={() => dispatch(startAddMorePhotos({ purpose: 'bookPhotos' }))}
        buttonStyle={styles.add}
      />
      <LowResolutionPhotosTooltip visible={photos.some((photo) => photo.hasLowResolution)} />
      <BookPhotosGrid
        photos={photos}
        moveTitle={tr('change_photos.exclude')}
        onMove={() => dispatch(excludeSelectedPhotos())}
      />
    </>
  );
}

/**
 * No growth, so the button keeps its own height and leaves the remaining room to the grid.
 */
const styles = StyleSheet.create({ add: { flexGrow: 0, minHeight: 44, margin: 10 } });
