import { getState } from '../../runtime';
import { type Coordinates, placeSelector } from '../../state/location';

/** The place at the coordinates, when the geocoder has named it before. */
export const retrieveLocation = (coordinates?: Coordinates | null) =>
  placeSelector(getState(), coordinates);
