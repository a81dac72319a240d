import type { DesignImage } from '../structure/record/DesignStructure';

/**
 * The pictures of a document, each once; a later one replaces an earlier one with the same key.
 * They stand in the order in which an object keeps its keys, numbers first, and are numbered so.
 */
export function listImages(images: readonly (readonly [key: unknown, image: DesignImage])[]) {
  const byKey: Record<string, DesignImage> = Object.create(null);
  for (const [key, image] of images) byKey[String(key)] = image;
  return Object.values(byKey).map((image, id): DesignImage => ({ ...image, id }));
}
