import { createLookUpCache } from './createLookUpCache';
import { type LibraryError, lookUp } from './lookUp';
import { type MediaItemUrls, makeMediaItemUrls } from './mediaItemUrls';

export type { MediaItemUrls };

const cached = createLookUpCache<MediaItemUrls & { createdAt: number }>();

/** New addresses of one photo. None when it can't be found: then those that it has must do. */
export const getCloudPhotoMediaItem = async (
  id: string | number,
  size = 1024,
): Promise<Partial<MediaItemUrls>> =>
  (await cached(`${id}-${size}`, async () => {
    const item = await lookUp<{ baseUrl?: string; error?: LibraryError }>(`/mediaItems/${id}`);
    if (!item?.baseUrl) return undefined;
    return { ...makeMediaItemUrls(String(id), item.baseUrl, size), createdAt: Date.now() };
  })) ?? {};
