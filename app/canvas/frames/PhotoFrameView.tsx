/*
 * Draws one frame of a page, with its photo cut to the frame and, for a sample, an add icon on
 * top. The outer component places the frame and decides whether a photo is drawn and with which
 * placement. The inner one turns that placement into a pixel box, takes the photo from the hook
 * that renews expired addresses, and picks an address of fitting size for the picture. A load
 * error goes back to that hook, whose new address then comes down the same way.
 */
import { PixelRatio, StyleSheet, useWindowDimensions, View } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { colors } from '../../common/theme/colors';
import type {
  DesignImage,
  LayoutFrame,
  PhotoPosition,
} from '../../design/structure/record/DesignStructure';
import { STORAGE_TYPE_GOOGLE_PHOTOS } from '../../design/structure/record/storageTypes';
import { photoLibrary } from '../../platform/photoLibrary';
import { FramePicture } from './FramePicture';
import { getFrameBox, getPhotoBox, turnPhoto } from './frameBox';
import { withCloudSize } from './pictureAddresses';
import { useFreshPhoto } from './useFreshPhoto';

interface FramePhotoImageProps {
  source: DesignImage;
  /** The photo's place in its frame. */
  dimensions: PhotoPosition;
  /** Pixels per millimetre. */
  scale: number;
  identifier?: string;
  /**
   * A spread photo keeps width and height as placed and turns about its top-left corner; others
   * turn about their centre.
   */
  isSpreadPhoto?: boolean;
}

/** Few, so that a photo's pictures on several pages and screens are one. */
const SIZES = [360, 1440];

/** A photo, or a piece of artwork, in the frame around it. */
function FramePhotoImage({
  source,
  dimensions,
  scale,
  identifier = 'frame',
  isSpreadPhoto,
}: FramePhotoImageProps) {
  const window = useWindowDimensions();
  const { photo, onError } = useFreshPhoto(source);
  const box = getPhotoBox(dimensions, scale, isSpreadPhoto);
  // Stands below the hooks, which have to run on each render, even when there is nothing to draw.
  if (!photo.uri || Number.isNaN(box.width)) return null;

  const ratio = PixelRatio.get();
  // Taken from the window and not from the box, so a cloud photo has one address in small and
  // large frames alike. A window 390 wide at ratio 3 asks for 1170 by 1170.
  const side = Math.ceil(window.width * ratio);
  // The first size that covers the box in device pixels: at ratio 3, a box 100 wide needs 300 and
  // gets 360, one 150 wide needs 450 and gets 1440. Beyond 1440 nothing is found and the address
  // stays as it is.
  const needed = SIZES.find((width) => width >= box.width * ratio);
  let { uri } = photo;
  if (photo.storageType === STORAGE_TYPE_GOOGLE_PHOTOS) {
    uri = withCloudSize(uri, side, side);
  } else if (needed) uri = photoLibrary.withWidth(uri, needed);

  // The key holds the address, so a renewed one mounts a new picture instead of updating the one
  // that failed.
  return (
    <FramePicture
      key={`${identifier}_${uri}`}
      uri={uri}
      box={box}
      turn={turnPhoto(dimensions.rotationAngle, isSpreadPhoto)}
      onError={onError}
    />
  );
}

export interface PhotoFrameViewProps {
  /** On the visible page, in millimetres. */
  frameData?: LayoutFrame | null;
  /**
   * Without it no photo is drawn, not even a sample.
   */
  frameImagePosition?: PhotoPosition | null;
  photoSource?: DesignImage | null;
  /** Pixels per millimetre. */
  scale: number;
  identifier?: string;
  isSpreadPhoto?: boolean;
  backgroundColor?: string;
  /**
   * Applies to samples alone: when false, an opaque grey covers the frame in place of the photo.
   */
  showSamplePhoto?: boolean;
  isUserInteractionEnabled?: boolean;
}

/** A photo frame that only shows. */
export function PhotoFrameView({
  frameData,
  frameImagePosition,
  photoSource,
  scale,
  identifier,
  isSpreadPhoto,
  backgroundColor = 'gray',
  showSamplePhoto = false,
  isUserInteractionEnabled = true,
}: PhotoFrameViewProps) {
  if (!frameData || !Number.isFinite(frameData.width)) return null;
  const isSample = !!photoSource?.isSample;
  // The address of a sample draws it as its frame shows it, cut and all.
  const position = frameImagePosition && {
    ...frameImagePosition,
    ...(isSample && { left: 0, top: 0, width: frameData.width, height: frameData.height }),
  };
  return (
    <View
      style={[styles.frame, getFrameBox(frameData, scale), { backgroundColor }]}
      pointerEvents={isUserInteractionEnabled ? 'auto' : 'none'}
    >
      {photoSource && position && (!isSample || showSamplePhoto) && (
        <FramePhotoImage
          scale={scale}
          source={photoSource}
          dimensions={position}
          identifier={identifier}
          isSpreadPhoto={isSpreadPhoto}
        />
      )}
      {isSample && (
        <View style={styles.sample}>
          <View style={[StyleSheet.absoluteFill, showSamplePhoto ? styles.veil : styles.empty]} />
          <MaterialIcon name="add-circle" size={19} color={colors.fontPrimaryLight3} />
        </View>
      )}
    </View>
  );
}

/**
 * The frame's hidden overflow does the cropping, since a photo's box may be larger than its frame.
 */
const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  sample: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  veil: { backgroundColor: colors.white, opacity: 0.4 },
  empty: { backgroundColor: '#dbdbdb' },
});
