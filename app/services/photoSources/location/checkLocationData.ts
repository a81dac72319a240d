import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { getLocale } from '../../../localisation/locale';
import { type Coordinates, getPlaceKey } from '../../../state/location';
import { retrieveLocation } from '../../photoLocations/retrieveLocation';
import { storeLocation } from '../../photoLocations/storeLocation';
import { type GeocodedPlace, getLocation } from './getLocation';

/** Whoever chooses a whole album asks for hundreds of places at once. */
const MOST_AT_ONCE = 4;

let running = 0;
const waiting: (() => void)[] = [];
const lookUps = new Map<string, Promise<GeocodedPlace | undefined>>();

async function lookUp(position: Required<Coordinates>) {
  if (running === MOST_AT_ONCE) await new Promise<void>((go) => waiting.push(go));
  else running += 1;
  try {
    const place = await getLocation(position.latitude, position.longitude, getLocale());
    storeLocation(position, place);
    return place;
  } finally {
    const next = waiting.shift();
    if (next) next();
    else running -= 1;
  }
}

/** Photos of one place share a look-up. */
function lookUpOnce(position: Required<Coordinates>) {
  const key = getPlaceKey(position);
  const found = lookUps.get(key) ?? lookUp(position).finally(() => lookUps.delete(key));
  lookUps.set(key, found);
  return found;
}

/** The photo with the name of the place where it was taken, if it tells the place at all. */
export async function checkLocationDataPromise<P extends SourcePhoto>(photo: P): Promise<P> {
  const location = photo.location as Partial<Coordinates> | null | undefined;
  if (!location?.latitude) return photo;
  const place = retrieveLocation(location) ?? (await lookUpOnce(location as Required<Coordinates>));
  return { ...photo, location: { ...location, ...place } };
}

/** Looks the photo's place up ahead of time, so that its name is there when a page shows it. */
export function checkLocationData(photo: SourcePhoto) {
  checkLocationDataPromise(photo).catch(() => {});
}
