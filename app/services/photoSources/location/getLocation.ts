import { MINUTE } from '../../../helpers/timeUnits';
import { http } from '../../../platform/http';
import { settings } from '../../../settings';

export interface GeocodedPlace {
  /** Street and number. */
  address: string;
  city: string;
  country: string;
  postal_code: string;
}

interface AddressComponent {
  long_name: string;
  short_name: string;
  types: string[];
}

interface GeocodingAnswer {
  status: string;
  results?: { address_components: AddressComponent[] }[];
}

const OVER_QUERY_LIMIT = 'OVER_QUERY_LIMIT';

/** The service asked for a pause: nobody asks it anything for a minute. */
let refusedAt = 0;

function toPlace(components: AddressComponent[]): GeocodedPlace {
  const last = (type: string) => components.findLast(({ types }) => types.includes(type));
  const town = components.find(
    ({ types }) => types.includes('locality') || types.includes('administrative_area_level_1'),
  );
  return {
    address: `${last('route')?.short_name ?? ''} ${last('street_number')?.short_name ?? ''}`,
    city: (town?.short_name ?? '').replace(/\s+(city|county)/gi, ''),
    country: last('country')?.long_name ?? '',
    postal_code: last('postal_code')?.long_name ?? '',
  };
}

/**
 * Names the place at a position; nothing when the service knows none. Rejects with the status
 * "OVER_QUERY_LIMIT" while the service wants a pause.
 */
export async function getLocation(
  latitude: number,
  longitude: number,
  language: string,
): Promise<GeocodedPlace | undefined> {
  if (Date.now() - refusedAt < MINUTE) throw { status: OVER_QUERY_LIMIT };
  const query = `latlng=${latitude},${longitude}&language=${language}&sensor=true`;
  const url = `${settings.geocodingUrl}/maps/api/geocode/json?${query}`;
  const response = await http.request(url);
  const answer: GeocodingAnswer = await response.json();
  if (answer.results?.length) {
    return toPlace(answer.results.flatMap(({ address_components }) => address_components));
  }
  if (answer.status !== OVER_QUERY_LIMIT) return undefined;
  refusedAt = Date.now();
  throw answer;
}
