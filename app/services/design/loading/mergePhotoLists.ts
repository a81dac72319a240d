import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';

/** The photos of both lists, each once: the one on the phone and its upload are the same photo. */
export function mergePhotoLists(first: SourcePhoto[], second: SourcePhoto[]): SourcePhoto[] {
  const pids = new Set<unknown>();
  const uris = new Set<unknown>();
  const sources = new Set<unknown>();
  return [...first, ...second].filter(({ pid, image, sourcePhotoId }) => {
    const uri = image?.uri;
    const isKnown =
      (pid && pids.has(pid)) ||
      (uri && (uris.has(uri) || sources.has(uri))) ||
      (sourcePhotoId && (sources.has(sourcePhotoId) || uris.has(sourcePhotoId)));
    if (isKnown) return false;
    pids.add(pid);
    uris.add(uri);
    sources.add(sourcePhotoId);
    return true;
  });
}
