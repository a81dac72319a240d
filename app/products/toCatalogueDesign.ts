/*
 * Builds the catalogue's record of a design, with a preview key taken from its thumbnail and
 * narrowed to `designFields`.
 */
import { pick } from '../helpers/pick';
import { type CatalogueDesign, designFields } from './CatalogueDesign';
import { SpotFinishEnum } from './finishes';
import { previewIdOf } from './previewIdOf';

export function toCatalogueDesign(design: CatalogueDesign): CatalogueDesign {
  const record = { ...design, previewId: previewIdOf(design.thumbnail) };
  // Replaces the list on the copy, leaving the incoming design unchanged.
  if (!Array.isArray(record.spotFinishes)) record.spotFinishes = [SpotFinishEnum.UNDEFINED];
  return pick(record, designFields);
}
