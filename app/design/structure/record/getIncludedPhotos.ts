/*
 * Splits a photo list by the `excluded` mark, dropping empty entries and keeping the order.
 */
import type { SourcePhoto } from './SourcePhoto';

type Photos<P extends SourcePhoto> = readonly (P | null | undefined)[];

/** The photos that a page shows. */
export const getIncludedPhotos = <P extends SourcePhoto>(photos: Photos<P>) =>
  photos.filter((photo): photo is P => !!photo && !photo.excluded && !photo.isSample);

/**
 * Samples are not filtered here: an excluded one is returned too.
 */
export const getExcludedPhotos = <P extends SourcePhoto>(photos: Photos<P>) =>
  photos.filter((photo): photo is P => !!photo?.excluded);
