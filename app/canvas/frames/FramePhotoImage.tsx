import { PixelRatio, useWindowDimensions } from 'react-native';
import type { DesignImage, PhotoPosition } from '../../design/structure/record/DesignStructure';
import { STORAGE_TYPE_GOOGLE_PHOTOS } from '../../design/structure/record/storageTypes';
import { photoLibrary } from '../../platform/photoLibrary';
import { FramePicture } from './FramePicture';
import { getPhotoBox, turnPhoto } from './frameBox';
import { withCloudSize } from './pictureAddresses';
import { useFreshPhoto } from './useFreshPhoto';

export interface FramePhotoImageProps {
  source: DesignImage;
  /** The photo's place in its frame. */
  dimensions: PhotoPosition;
  /** Pixels per millimetre. */
  scale: number;
  identifier?: string;
  /** The picture is asked for in its shown size. */
  isImageResizable?: boolean;
  isSpreadPhoto?: boolean;
  onLoadStart?: () => void;
  onLoadEnd?: () => void;
}

/** Few, so that a photo's pictures on several pages and screens are one. */
const SIZES = [360, 1440];

/** A photo, or a piece of artwork, in the frame around it. */
export function FramePhotoImage({
  source,
  dimensions,
  scale,
  identifier = 'frame',
  isImageResizable = true,
  isSpreadPhoto,
  onLoadStart,
  onLoadEnd,
}: FramePhotoImageProps) {
  const window = useWindowDimensions();
  const { photo, onError } = useFreshPhoto(source);
  const box = getPhotoBox(dimensions, scale, isSpreadPhoto);
  if (!photo.uri || Number.isNaN(box.width)) return null;

  const ratio = PixelRatio.get();
  const asked = isImageResizable ? { width: window.width, height: window.width } : box;
  const needed = SIZES.find((width) => width >= box.width * ratio);
  let { uri } = photo;
  if (photo.storageType === STORAGE_TYPE_GOOGLE_PHOTOS) {
    uri = withCloudSize(uri, Math.ceil(asked.width * ratio), Math.ceil(asked.height * ratio));
  } else if (isImageResizable && needed) uri = photoLibrary.withWidth(uri, needed);

  return (
    <FramePicture
      key={`${identifier}_${uri}`}
      uri={uri}
      box={box}
      turn={turnPhoto(dimensions.rotationAngle, isSpreadPhoto)}
      isResizable={isImageResizable}
      onLoadStart={onLoadStart}
      onLoadEnd={onLoadEnd}
      onError={onError}
    />
  );
}
