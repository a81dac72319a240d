/*
 * Places a photo's picture in its frame by its box and turn, loads it at low priority and passes
 * failures on through `onError`.
 */
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { PreloadPriority } from '../../common/images/PreloadPriority';
import type { FramePictureProps } from './FramePictureProps';

export const FramePicture = ({ uri, box, turn, onError }: FramePictureProps) => (
  <PreloadableImage
    style={{ position: 'absolute', ...box, ...turn }}
    // Decoded in its shown size.
    source={{ uri, priority: PreloadPriority.LOW, width: box.width, height: box.height }}
    onError={onError}
  />
);
