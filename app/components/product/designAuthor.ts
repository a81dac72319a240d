/*
 * Words the credit for a design's author, or gives undefined if the name is missing or empty.
 * Shutterstock is tested before Getty Images, so a design with both flags names Shutterstock; with
 * neither flag, the bare name is returned.
 */
import { tr } from '../../localisation/tr';

export interface DesignAuthor {
  designAuthorName?: string | null;
  isShutterstockDesign?: boolean;
  isGettyImagesDesign?: boolean;
}

/** "By Ana from Shutterstock"; nothing without an author. */
export function describeAuthor({
  designAuthorName: author,
  isShutterstockDesign,
  isGettyImagesDesign,
}: DesignAuthor) {
  if (!author) return undefined;
  if (isShutterstockDesign) {
    // The two texts name their placeholder differently, author here and ArtistName below.
    return tr('view_design_family.design_author_from_shutterstock', { author });
  }
  return isGettyImagesDesign ? tr('getty_author_name', { ArtistName: author }) : author;
}
