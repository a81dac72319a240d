/*
 * Shows one image full screen by wrapping its address in a photo record and handing PhotoSwiper a
 * list of one. Swiper and modal share `onClose`, so both ways out reach the parent.
 */
import type { Size } from '../../design/structure/record/DesignStructure';
import { FullScreenModal } from './FullScreenModal';
import { PhotoSwiper } from './PhotoSwiper';

interface ImagePreviewModalProps {
  isVisible: boolean;
  uri: string;
  size?: Size;
  backgroundColor?: string;
  onClose: () => void;
}

export function ImagePreviewModal({
  isVisible,
  uri,
  size,
  backgroundColor,
  onClose,
}: ImagePreviewModalProps) {
  if (!isVisible) return null;
  // Spreading an undefined `size` adds no fields, so width and height are present only if given.
  const photo = {
    sourceUri: uri,
    image: { uri, originalUri: uri, ...size },
    sourcePhotoId: null,
    customerPhotoPhotoSource: null,
    isUploaded: true,
  };
  return (
    <FullScreenModal isVisible onRequestClose={onClose}>
      <PhotoSwiper
        images={[photo]}
        selectedImages={[]}
        itemIndex={0}
        containerStyle={{ backgroundColor }}
        onDismissButtonPress={onClose}
      />
    </FullScreenModal>
  );
}
