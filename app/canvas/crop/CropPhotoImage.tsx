import { Image, View } from 'react-native';
import { colors } from '../../common/theme/colors';
import type { DesignImage, PhotoPosition } from '../../design/structure/record/DesignStructure';
import { mm2px } from '../../design/structure/record/mm2px';
import { getPhotoBox, turnPhoto } from '../frames/frameBox';
import { useFreshPhoto } from '../frames/useFreshPhoto';

interface Props {
  source: DesignImage;
  /** Its place in the frame, which the view around it takes. */
  dimensions: PhotoPosition;
  scale: number;
  isSpreadPhoto?: boolean;
  onLoadStart: () => void;
  onLoadEnd: () => void;
}

/** The whole photo, also what the frame cuts off. Fills the room that it covers. */
export function CropPhotoImage({
  source,
  dimensions,
  scale,
  isSpreadPhoto,
  onLoadStart,
  onLoadEnd,
}: Props) {
  const { photo, onError } = useFreshPhoto(source);
  const box = getPhotoBox({ ...dimensions, left: 0, top: 0 }, scale, isSpreadPhoto);
  return (
    <View
      style={{
        width: mm2px(dimensions.width, scale),
        height: mm2px(dimensions.height, scale),
        // Dark enough to show a white logo.
        backgroundColor: colors.grayD6,
      }}
    >
      {photo.uri && (
        <Image
          key={photo.uri}
          source={{ uri: photo.uri }}
          style={{
            position: 'absolute',
            ...box,
            ...turnPhoto(dimensions.rotationAngle, isSpreadPhoto),
          }}
          onLoadStart={onLoadStart}
          onLoadEnd={onLoadEnd}
          onError={onError}
        />
      )}
    </View>
  );
}
