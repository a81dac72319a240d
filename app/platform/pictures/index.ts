import { Image } from 'expo-image';
import './loadFailedPictures';
import { CachedImage } from './CachedImage';
import { preloadQueue } from './preloadQueue';
import type { PictureSource } from './types';

export type * from './types';

/** True when the picture is in the cache. */
const prefetch = (uri: string) => Image.prefetch(uri);
const queue = preloadQueue(prefetch);

export const pictures = {
  CachedImage,
  /** Loads into the cache, a few at a time, the higher priorities first. */
  preload(sources: readonly PictureSource[]) {
    for (const { uri, priority } of sources) if (uri) queue(uri, priority);
  },
  prefetch,
};
