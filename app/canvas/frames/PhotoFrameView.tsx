import { StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { colors } from '../../common/theme/colors';
import type {
  DesignImage,
  LayoutFrame,
  PhotoPosition,
} from '../../design/structure/record/DesignStructure';
import { FramePhotoImage, type FramePhotoImageProps } from './FramePhotoImage';
import { getFrameBox } from './frameBox';

export interface PhotoFrameViewProps {
  /** On the visible page, in millimetres. */
  frameData?: LayoutFrame | null;
  frameImagePosition?: PhotoPosition | null;
  photoSource?: DesignImage | null;
  /** Pixels per millimetre. */
  scale: number;
  identifier?: string;
  isSpreadPhoto?: boolean;
  backgroundColor?: string;
  showSamplePhoto?: boolean;
  isUserInteractionEnabled?: boolean;
  frameSettings?: Partial<FramePhotoImageProps>;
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
  frameSettings,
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
          {...frameSettings}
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

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  sample: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  veil: { backgroundColor: colors.white, opacity: 0.4 },
  empty: { backgroundColor: '#dbdbdb' },
});
