import { Image } from 'expo-image';
import './loadFailedPictures';
import { CachedImage } from './CachedImage';
import { preloadQueue } from './preloadQueue';
import type { Pictures } from './types';

export type * from './types';

const prefetch = (uri: string) => Image.prefetch(uri);
const queue = preloadQueue(prefetch);

export const pictures = {
  CachedImage,
  preload(sources) {
    for (const { uri, priority } of sources) if (uri) queue(uri, priority);
  },
  prefetch,
} satisfies Pictures;
