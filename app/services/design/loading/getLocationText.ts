import { removeEmojis } from '../../../design/structure/pages/removeEmojis';
import type { Coordinates } from '../../../state/location';
import { retrieveLocation } from '../../photoLocations/retrieveLocation';

/** Where a photo was taken: in the customer's own words, else "Oslo, Norway". */
export function getLocationText(coordinates?: unknown, customLocation?: string | null) {
  if (customLocation) return removeEmojis(customLocation);
  const place = retrieveLocation(coordinates as Coordinates | null);
  return [place?.city, place?.country].filter((name) => name?.trim()).join(', ');
}
