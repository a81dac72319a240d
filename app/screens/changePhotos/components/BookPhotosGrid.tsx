/*
 * Shows photos in a grid whose taps tick them, above a bar that counts the ticked ones and moves
 * them with a button. A long press opens a full screen preview at the same photo, where photos can
 * be ticked too. Ticks live in the store and come back through the photos prop, while the
 * preview's visibility and position are local.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Announcement } from '../../../common/Announcement';
import { useHalf } from '../../../common/inputs/useHalf';
import { colors } from '../../../common/theme/colors';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { ThemeText } from '../../../common/theme/ThemeText';
import { useInsets } from '../../../common/useInsets';
import { FullScreenModal } from '../../../components/photos/FullScreenModal';
import { GridAboveBar } from '../../../components/photos/GridAboveBar';
import { type GridPhoto, PhotoGrid } from '../../../components/photos/PhotoGrid';
import { PhotoSwiper } from '../../../components/photos/PhotoSwiper';
import { trCount } from '../../../localisation/trCount';
import { toPhotoSelectionMap } from '../../../services/photoSelection/photoSelectionMap';
import { selectPhoto } from '../../../state/bookPhotoSelection';
import { useDispatch } from '../../../state/hooks';

interface BookPhotosGridProps {
  photos: readonly GridPhoto[];
  /**
   * The title and the action come from the parent, so the same grid serves for both excluding and
   * including.
   */
  moveTitle: string;
  onMove: () => void;
}

export function BookPhotosGrid({ photos, moveTitle, onMove }: BookPhotosGridProps) {
  const dispatch = useDispatch();
  // The bar pads its bottom by the larger of 10 and this inset: an inset of 34 gives 34, and one
  // of 0 gives 10.
  const { bottom } = useInsets();
  const half = useHalf();
  const [isPreviewVisible, setIsPreviewVisible] = useState(false);
  const [previewIndex, setPreviewIndex] = useState(0);
  const selected = photos.filter((photo) => photo.selected);
  // Photos are identified by their uri, so one without it can't be ticked. The parameter is
  // optional because the swiper hands over an index, which is looked up in the list.
  const toggle = (photo?: GridPhoto) => photo?.image?.uri && dispatch(selectPhoto(photo.image.uri));
  // Leaves the index as it was; the next long press sets it anew.
  const closePreview = () => setIsPreviewVisible(false);

  // Must stay below the hooks above: returning earlier would change their number between renders
  // once the list becomes empty or fills again.
  if (photos.length === 0) return null;
  // The number goes in twice, once as text and once to pick the wording, so that 1 and 2 can read
  // differently.
  const count = `${selected.length} ${trCount('change_photos.selected_photos_count', selected.length)}`;
  return (
    <>
      <GridAboveBar
        bar={
          <View style={[styles.bar, { paddingBottom: Math.max(10, bottom) }]}>
            <Announcement words={count} style={half}>
              <ThemeText base>{count}</ThemeText>
            </Announcement>
            <ThemeButton
              shrink
              title={moveTitle}
              disabled={selected.length === 0}
              onPress={onMove}
              buttonStyle={styles.button}
            />
          </View>
        }
      >
        <PhotoGrid
          photos={photos}
          onItemPress={toggle}
          onItemLongPress={(_photo, index) => {
            // The index has to be set along with the visibility, or the preview would open at the
            // photo that was shown last.
            setPreviewIndex(index);
            setIsPreviewVisible(true);
          }}
        />
      </GridAboveBar>
      <FullScreenModal isVisible={isPreviewVisible} onRequestClose={closePreview}>
        <PhotoSwiper
          images={photos}
          selectedImages={toPhotoSelectionMap(selected)}
          itemIndex={previewIndex}
          onIndexChanged={setPreviewIndex}
          onSelectButtonPress={(index) => toggle(photos[index])}
          onDismissButtonPress={closePreview}
        />
      </FullScreenModal>
    </>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 12,
    paddingTop: 10,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: colors.border,
  },
  button: { minHeight: 44 },
});
