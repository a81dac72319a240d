import { PHOTOS } from './photos.ts';

/** Pictures that outlive a design's text are numbered, as those in the shop's gallery are. */
const FIRST_PHOTO = 9001;

export const photoNumber = (id: string): number =>
  FIRST_PHOTO + PHOTOS.findIndex((photo) => photo.id === id);

export const photoAddress = (origin: string, id: string, width?: number): string =>
  `${origin}/s/photos/${id}.jpg${width ? `?w=${width}` : ''}`;

/** Pixels of artwork for each of its millimetres: ten, but no more than 1600 in all. */
export const artScale = (w: number, h: number): number => Math.min(10, 1600 / Math.max(w, h));

/** Artwork is asked for in millimetres. */
export const artAddress = (origin: string, art: string, w: number, h: number): string =>
  `${origin}/s/art/${art}/${Math.round(w)}x${Math.round(h)}.png`;

/**
 * A saved design as it looks now: a page by its number, or "scene" for the product. Nobody guesses
 * the design's encrypted id, so whoever has the address may see the picture.
 */
export const savedDesignAddress = (
  origin: string,
  design: { encryptedDesignId: string; updatedAt: number },
  view: number | 'scene' = 1,
): string => `${origin}/s/designs/${design.encryptedDesignId}/${view}.jpg?v=${design.updatedAt}`;
