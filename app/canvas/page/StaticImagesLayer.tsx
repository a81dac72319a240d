import isEqual from 'fast-deep-equal';
import { memo } from 'react';
import type { BackgroundElement } from '../../design/structure/record/DesignStructure';
import type { SpotFinishId } from '../../services/render/SpotFinish';
import { StaticPicture } from './StaticPicture';

interface Props {
  backgroundImages?: BackgroundElement[];
  foregroundImages?: BackgroundElement[];
  /** Pixels per millimetre. */
  scale: number;
  bleed?: number;
  spotFinishId?: SpotFinishId;
}

/** How far under a background its small copy lies, which is there first. */
const COPY_DEPTH = 10;

function getSmallCopy({ image, frame, ...element }: BackgroundElement): BackgroundElement | null {
  const uri = image?.thumbnailUri;
  return uri && frame
    ? {
        ...element,
        image: { ...image, uri, previewUrl: uri },
        frame: { ...frame, zIndex: (frame.zIndex ?? 0) - COPY_DEPTH },
      }
    : null;
}

/**
 * The template's artwork. It has no box of its own: its pictures and the photo frames lie among each
 * other, by their layers.
 */
export const StaticImagesLayer = memo(
  ({ backgroundImages = [], foregroundImages = [], spotFinishId, ...place }: Props) => (
    <>
      {backgroundImages.map((element, index) => {
        const identifier = `lowResBackgroundImages-${index}`;
        return (
          <StaticPicture
            key={identifier}
            {...place}
            identifier={identifier}
            element={getSmallCopy(element)}
          />
        );
      })}
      {backgroundImages.map((element, index) => {
        const identifier = `backgroundImages-${index}`;
        return (
          <StaticPicture key={identifier} {...place} identifier={identifier} element={element} />
        );
      })}
      {foregroundImages.map((element, index) => {
        const identifier = `foregroundImages-${index}`;
        return (
          <StaticPicture
            key={identifier}
            {...place}
            identifier={identifier}
            element={element}
            spotFinishId={spotFinishId}
          />
        );
      })}
    </>
  ),
  isEqual,
);
