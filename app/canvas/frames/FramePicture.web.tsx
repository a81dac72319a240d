import type { CSSProperties } from 'react';
import { useAttempts } from '../../platform/pictures/useAttempts';
import type { FramePictureProps } from './FramePictureProps';

const toCss = (turn: FramePictureProps['turn']): CSSProperties | undefined =>
  turn && {
    transformOrigin: turn.transformOrigin as string | undefined,
    transform: (turn.transform as { rotate: string }[]).map(({ rotate }) => `rotate(${rotate})`)[0],
  };

/**
 * The browser's own element, as `Thumbnail` has it: pages with several photos are scrolled by the
 * hundred.
 */
export function FramePicture({ uri, box, turn, onError }: FramePictureProps) {
  const { attempt, fail } = useAttempts();
  return (
    <img
      key={attempt}
      src={uri}
      alt=""
      decoding="async"
      draggable={false}
      onError={() => {
        fail();
        onError?.();
      }}
      style={{ ...style, ...box, ...toCss(turn) }}
    />
  );
}

// A long press takes the photo along, and must not offer to save the picture.
const style: CSSProperties = { position: 'absolute', objectFit: 'cover', pointerEvents: 'none' };
