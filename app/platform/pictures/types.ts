import type { Ref } from 'react';
import type { ImageProps } from 'react-native';

export type PicturePriority = 'low' | 'medium' | 'high';

export interface PictureSource {
  uri?: string;
  priority?: PicturePriority;
  width?: number;
  height?: number;
  headers?: Record<string, string>;
}

export interface CachedImageProps extends Omit<ImageProps, 'source'> {
  /** A remote picture's record, or a picture that ships with the app. */
  source: PictureSource | number;
  ref?: Ref<unknown>;
}
