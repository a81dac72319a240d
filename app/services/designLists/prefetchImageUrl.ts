import { http } from '../../platform/http';
import { pictures } from '../../platform/pictures';

const prefetched = new Set<string>();

/** Loads a picture into the image cache, once in a run of the app; then calls `done`. */
export async function prefetchImageUrl(url: string, done: () => void) {
  // The shop adds a changing number to addresses that stay the same picture.
  const key = url.replace(/&dummy=\d+/, '');
  if (!prefetched.has(key)) {
    // The picture is drawn from the address at which the redirects end.
    const finalUrl = await http.request(url, { method: 'HEAD' }).then(
      (response) => response.url || url,
      () => url,
    );
    if (await pictures.prefetch(finalUrl).catch(() => false)) prefetched.add(key);
  }
  done();
}
