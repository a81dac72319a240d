import type { CSSProperties } from 'react';
import { useAttempts } from '../../platform/pictures/useAttempts';
import type { ThumbnailProps } from './ThumbnailProps';

/**
 * The browser's own element. The cached one of the other pictures draws itself three times until it
 * shows, which is too much while a grid is scrolled.
 */
export function Thumbnail({ uri, size, onLoad }: ThumbnailProps) {
  const { attempt, fail } = useAttempts();
  return (
    <img
      key={attempt}
      src={uri}
      alt=""
      width={size}
      height={size}
      decoding="async"
      draggable={false}
      onLoad={onLoad}
      onError={fail}
      style={style}
    />
  );
}

// A long press must not offer to save the picture.
const style: CSSProperties = { objectFit: 'cover', display: 'block', pointerEvents: 'none' };
