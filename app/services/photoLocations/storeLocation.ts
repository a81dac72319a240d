/*
 * Keeps the named place of a photo in the state, under a key made from its coordinates.
 */
import { dispatch } from '../../runtime';
import { type Coordinates, getPlaceKey, type PlaceRecord, set } from '../../state/location';

export function storeLocation(coordinates: Coordinates, place?: PlaceRecord | null) {
  // Without a place, an entry stored earlier stays.
  if (!place) return;
  const { country, city, address } = place;
  dispatch(set({ [getPlaceKey(coordinates)]: { country, city, address } }));
}
