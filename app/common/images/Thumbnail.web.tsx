import type { CSSProperties } from 'react';
import type { ThumbnailProps } from './ThumbnailProps';

/**
 * The browser's own element. The cached one of the other pictures draws itself three times until it
 * shows, which is too much while a grid is scrolled.
 */
export const Thumbnail = ({ uri, size, onLoad }: ThumbnailProps) => (
  <img
    src={uri}
    alt=""
    width={size}
    height={size}
    decoding="async"
    draggable={false}
    onLoad={onLoad}
    style={style}
  />
);

// A long press must not offer to save the picture.
const style: CSSProperties = { objectFit: 'cover', display: 'block', pointerEvents: 'none' };
