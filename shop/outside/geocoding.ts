/*
 * Answers what place lies at a latitude and longitude, in the JSON form of Google's geocoding. The
 * nearest sample photo lends its place and country, unless it lies too far away. A status stored
 * among the outside values goes before all this and comes back with no results.
 */
import { valuesOf } from '../configuration/values.ts';
import { PHOTOS } from '../pictures/photos.ts';
import type { Route, ShopRequest } from '../types.ts';

/** Degrees around a sample photo that count as its place. */
const NEAR = 0.5;

/** Knows the places of the sample photos. */
function namePlace({ query, db }: ShopRequest) {
  const status = new Map(valuesOf(db, 'outside')).get('geocoding status');
  if (status) return { json: { status, results: [] } };
  // A missing latlng leaves the longitude undefined, and so ends in INVALID_REQUEST.
  const [latitude, longitude] = (query.get('latlng') ?? '').split(',').map(Number);
  if (!Number.isFinite(latitude) || !Number.isFinite(longitude)) {
    return { json: { status: 'INVALID_REQUEST', results: [] }, status: 400 };
  }
  // Plain degrees do for choosing the nearest: 0.3 north and 0.4 east make 0.5, which still counts
  // as near.
  const distances = PHOTOS.map((photo) => ({
    photo,
    distance: Math.hypot(
      photo.latitude - (latitude as number),
      photo.longitude - (longitude as number),
    ),
  })).sort((a, b) => a.distance - b.distance);
  const { photo, distance } = distances[0] as (typeof distances)[0];
  if (distance > NEAR) return { json: { status: 'ZERO_RESULTS', results: [] } };
  const countries = new Intl.DisplayNames([query.get('language') || 'en'], { type: 'region' });
  const component = (type: string, long: string, short = long) => ({
    long_name: long,
    short_name: short,
    types: [type, 'political'],
  });
  return {
    json: {
      status: 'OK',
      results: [
        {
          address_components: [
            component('locality', photo.place),
            component('country', countries.of(photo.country) ?? photo.country, photo.country),
          ],
        },
      ],
    },
  };
}

export const geocodingRoutes: Route[] = [
  { method: 'GET', path: '/outside/geocoding/maps/api/geocode/json', handle: namePlace },
];
