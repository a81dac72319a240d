import { PreloadableImage } from './PreloadableImage';
import type { ThumbnailProps } from './ThumbnailProps';

/** A square picture among hundreds, cut to fill its place and decoded no larger than that. */
export const Thumbnail = ({ uri, size, onLoad }: ThumbnailProps) => (
  <PreloadableImage
    source={{ uri, width: size, height: size }}
    resizeMode="cover"
    style={{ width: size, height: size }}
    onLoad={onLoad}
  />
);
