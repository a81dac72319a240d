import { PHOTOS } from './photos.ts';

/** Pictures that outlive a design's text are numbered, as those in the shop's gallery are. */
const FIRST_PHOTO = 9001;

export const photoNumber = (id: string): number =>
  FIRST_PHOTO + PHOTOS.findIndex((photo) => photo.id === id);

export const photoAddress = (origin: string, id: string, width?: number): string =>
  `${origin}/s/photos/${id}.jpg${width ? `?w=${width}` : ''}`;

/** Artwork is asked for in millimetres and comes in ten pixels for each, at most 1600 wide. */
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
