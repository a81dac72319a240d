/*
 * Puts the photo swiper into a full screen modal and connects it to the store. The modal gets the
 * visibility, while the inner component reads the selection and its limit and translates the
 * swiper's indexes back into photos for `onSelect`.
 */
import { View } from 'react-native';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { maxPhotosCountSelector } from '../../services/photoSelection/maxPhotosCountSelector';
import { toPhotoSelectionMap } from '../../services/photoSelection/photoSelectionMap';
import { useSelector } from '../../state/hooks';
import { selectedPhotosSelector } from '../../state/storagePhotoSelection';
import { FullScreenModal } from './FullScreenModal';
import { PhotoSwiper, type PhotoSwiperProps } from './PhotoSwiper';

interface ChoiceProps
  extends Pick<
    PhotoSwiperProps,
    'onIndexChanged' | 'onShowSimilarPhotos' | 'isSimilarIconVisible'
  > {
  photos: readonly SourcePhoto[];
  /**
   * May be -1 while the preview is closed.
   */
  index: number;
  /** A tap in the grid would choose, and leave. */
  isSingle: boolean;
  onSelect: (photo: SourcePhoto) => void;
  onClose: () => void;
}

/**
 * Sits inside the modal as its own component, so that the store is read here and not by the
 * wrapper.
 */
function Choice({ photos, index, isSingle, onSelect, onClose, ...swiper }: ChoiceProps) {
  const max = useSelector(maxPhotosCountSelector);
  const selection = useSelector(selectedPhotosSelector);
  // For a single choice an empty view stands in for the select button. It has to be an element:
  // the swiper falls back to its own button on null or undefined. An index without a photo is
  // ignored.
  return (
    <PhotoSwiper
      {...swiper}
      images={photos}
      selectedImages={toPhotoSelectionMap(selection)}
      itemIndex={index}
      maximumSelectedPhotosCount={max}
      customButton={isSingle ? <View /> : undefined}
      onSelectButtonPress={(at) => photos[at] && onSelect(photos[at])}
      onDismissButtonPress={onClose}
    />
  );
}

/** A picker's photos full screen, to look at and to choose. */
export const PickerPreview = ({ isVisible, ...choice }: ChoiceProps & { isVisible: boolean }) => (
  <FullScreenModal isVisible={isVisible} onRequestClose={choice.onClose}>
    <Choice {...choice} />
  </FullScreenModal>
);
