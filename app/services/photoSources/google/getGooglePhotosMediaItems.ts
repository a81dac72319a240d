/*
 * Renews the addresses of many library photos in one call. The ids are looked up in chunks, one
 * after the other, and the results of all chunks are gathered before they become addresses. The
 * whole answer goes through one look-up cache under the ids, in their order, and the size.
 */
import { createLookUpCache } from './createLookUpCache';
import { type LibraryError, lookUp } from './lookUp';
import { type MediaItemUrls, makeMediaItemUrls } from './mediaItemUrls';

interface BatchAnswer {
  mediaItemResults?: { mediaItem?: { id: string; baseUrl: string } }[];
  error?: LibraryError;
}

/** The most that the library looks up at once. */
const CHUNK = 50;

const cached = createLookUpCache<{ mediaItemResults: MediaItemUrls[]; createdAt: number }>();

/** New addresses of photos that are shown `size` points wide; those that can't be found are missing. */
export const getGooglePhotosMediaItems = async (
  ids: readonly string[],
  size = 1024,
): Promise<{ mediaItemResults: MediaItemUrls[] }> =>
  (await cached(`${ids.join(',')}-${size}`, async () => {
    // Taken before the first request, so that the age of the addresses is never understated,
    // however long the chunks take.
    const createdAt = Date.now();
    const results: NonNullable<BatchAnswer['mediaItemResults']> = [];
    // 120 ids make three requests, for 50, 50 and 20. A repeated id is asked for once within its
    // chunk. A chunk whose look-up fails adds nothing, and the others still count.
    for (let start = 0; start < ids.length; start += CHUNK) {
      const query = [...new Set(ids.slice(start, start + CHUNK))]
        .map((id) => `mediaItemIds=${encodeURIComponent(id)}`)
        .join('&');
      const answer = await lookUp<BatchAnswer>(`/mediaItems:batchGet?${query}`);
      results.push(...(answer?.mediaItemResults ?? []));
    }
    if (results.length === 0) return undefined;
    const mediaItemResults = results.flatMap(({ mediaItem }) =>
      mediaItem ? [makeMediaItemUrls(mediaItem.id, mediaItem.baseUrl, size)] : [],
    );
    return { mediaItemResults, createdAt };
  })) ?? { mediaItemResults: [] };
