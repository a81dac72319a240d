import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';

/** What a picker shows of an album: its photos in the order of their source, each of them once. */
export function mergeAlbumItemsWithSelection(items: readonly SourcePhoto[]): SourcePhoto[] {
  const byUri = new Map<unknown, SourcePhoto>();
  for (const item of items) {
    const uri = item.image?.uri;
    if (!byUri.has(uri)) byUri.set(uri, item);
  }
  return [...byUri.values()];
}
