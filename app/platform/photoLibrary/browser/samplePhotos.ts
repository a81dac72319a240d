/*
 * Downloads a list of sample photos, turns each entry into a library photo and stores them under
 * `SAMPLE_PHOTOS` for one owner. The load in progress or finished is shared, so repeated calls for
 * the same owner start no second request. Callers wait for it only while that owner has no samples
 * stored.
 */
import { settings } from '../../../settings';
import { http } from '../../http';
import type { LibraryPhoto } from '../types';
import { SAMPLE_PHOTOS, THUMBNAIL_WIDTH, withWidth } from './addresses';
import { hasPhotos, type Owner, replacePhotos } from './photoTable';

interface SamplePhoto {
  /** "harbour.jpg" */
  file: string;
  width: number;
  height: number;
  /** Local time: "2026-07-14T16:26:00" */
  taken: string;
  latitude: number;
  longitude: number;
}

function toPhoto({ file, width, height, taken, ...location }: SamplePhoto): LibraryPhoto {
  const uri = SAMPLE_PHOTOS + file;
  return {
    uri,
    width,
    height,
    timestamp: Math.floor(new Date(taken).getTime() / 1000),
    location,
    thumbnail: {
      uri: withWidth(uri, THUMBNAIL_WIDTH),
      width: THUMBNAIL_WIDTH,
      height: Math.round((height * THUMBNAIL_WIDTH) / width),
    },
  };
}

async function fetchSamples(owner: Owner) {
  const response = await http.request(settings.samplePhotosUrl, { timeout: 10_000 });
  if (!response.ok) return;
  const { data }: { data: { photos: SamplePhoto[] } } = await response.json();
  const photos = data.photos.map(toPhoto);
  // An empty list leaves the photos stored earlier in place.
  if (photos.length > 0) await replacePhotos(SAMPLE_PHOTOS, photos, owner);
}

let loading: { owner: Owner; done: Promise<void> } | undefined;

/** A shop on the developer's machine lends its photos, so that a new browser has some too. */
export async function loadSamplePhotos(owner: Owner) {
  if (!settings.samplePhotosUrl) return;
  if (!loading || loading.owner !== owner) {
    const done = fetchSamples(owner).catch(() => {
      // Forgetting the failed load lets the next call try again; the caller sees no error.
      loading = undefined;
    });
    loading = { owner, done };
  }
  // Only the very first time is there nothing to show meanwhile.
  if (!(await hasPhotos(SAMPLE_PHOTOS, owner))) await loading?.done;
}
