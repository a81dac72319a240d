import { PreloadableImage } from '../../common/images/PreloadableImage';
import { PreloadPriority } from '../../common/images/PreloadPriority';
import type { FramePictureProps } from './FramePictureProps';

export const FramePicture = ({ uri, box, turn, isResizable, ...events }: FramePictureProps) => (
  <PreloadableImage
    style={{ position: 'absolute', ...box, ...turn }}
    source={{
      uri,
      priority: PreloadPriority.LOW,
      ...(isResizable && { width: box.width, height: box.height }),
    }}
    {...events}
  />
);
