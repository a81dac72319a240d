/*
 * Holds the catalogue of sample photos and leads from an id to its record or to its file. The
 * records are written by hand and no image is opened here, so sizes and turns must agree with the
 * files. An unknown id throws when its record is asked for, while a path is built for any id
 * without looking whether the file exists.
 */
import { fileURLToPath } from 'node:url';

/** The sample photos; their files lie in `photos/<id>.jpg`. */
export interface SamplePhoto {
  /**
   * Also the name of the file, so both must change together. It must be unique, because a lookup
   * stops at the first match.
   */
  id: string;
  title: string;
  place: string;
  country: string;
  /**
   * Degrees, positive to the north.
   */
  latitude: number;
  /**
   * Degrees, positive to the east; New York therefore has -73.996.
   */
  longitude: number;
  /** When it was taken, in the local time of the place. */
  taken: string;
  /** As seen, after a turn that the file may ask for. */
  width: number;
  height: number;
  /** The file holds it lying on its side, as phones do. */
  turned?: boolean;
}

/**
 * Builds a record from values in a fixed order, which keeps the list below short. `turned` is left
 * out altogether unless true, so upright photos do not carry the key.
 */
const photo = (
  id: string,
  title: string,
  place: string,
  country: string,
  [latitude, longitude]: [number, number],
  taken: string,
  [width, height]: [number, number],
  turned?: boolean,
): SamplePhoto => ({
  id,
  title,
  place,
  country,
  latitude,
  longitude,
  taken,
  width,
  height,
  ...(turned && { turned }),
});

/**
 * Width before height, in pixels, at 3 to 2. The sizes are shared by many records, and each record
 * copies the two numbers out.
 */
const WIDE: [number, number] = [1620, 1080];
/**
 * The same numbers the other way round. A turned photo uses this too, although its file is stored
 * lying down, since a record gives the size as seen.
 */
const TALL: [number, number] = [1080, 1620];
const SQUARE: [number, number] = [1260, 1260];
/**
 * At 5 to 2, far wider than the rest: a frame of 3 to 2 that it fills shows only 60 per cent of
 * its width.
 */
const PANORAMA: [number, number] = [2160, 864];

/**
 * Stands in the order in which the photos were taken, so a new one belongs at its date rather than
 * at the end. The times carry no zone: `new Date` would read them in the zone of the machine, not
 * of the place.
 */
export const PHOTOS: readonly SamplePhoto[] = [
  photo(
    'snow-peaks',
    'First tracks',
    'Zermatt',
    'CH',
    [45.976, 7.658],
    '2026-01-18T10:12:00',
    WIDE,
  ),
  photo('cabin', 'Our cabin', 'Trysil', 'NO', [61.314, 12.263], '2026-01-20T16:41:00', WIDE),
  photo('aurora', 'Northern lights', 'Tromsø', 'NO', [69.649, 18.956], '2026-01-23T22:35:00', WIDE),
  photo('coffee', 'Sunday coffee', 'Antwerp', 'BE', [51.219, 4.402], '2026-02-15T10:05:00', SQUARE),
  photo('blossom', 'Spring at last', 'Bonn', 'DE', [50.737, 7.098], '2026-04-11T14:20:00', WIDE),
  photo('daisies', 'Daisies', 'Ghent', 'BE', [51.054, 3.717], '2026-05-16T11:32:00', SQUARE),
  photo(
    'forest',
    'The path through the woods',
    'Spa',
    'BE',
    [50.492, 5.864],
    '2026-05-17T09:48:00',
    TALL,
  ),
  photo(
    'pines',
    'Morning mist',
    'Freudenstadt',
    'DE',
    [48.464, 8.411],
    '2026-05-30T06:55:00',
    TALL,
    true,
  ),
  photo('balloons', 'Up at dawn', 'Göreme', 'TR', [38.643, 34.829], '2026-06-06T05:44:00', WIDE),
  photo(
    'harbour',
    'Along the quay',
    'Copenhagen',
    'DK',
    [55.68, 12.591],
    '2026-06-20T15:10:00',
    WIDE,
  ),
  photo('lavender', 'Lavender', 'Valensole', 'FR', [43.837, 5.984], '2026-07-04T20:52:00', WIDE),
  photo(
    'above-clouds',
    'Window seat',
    'Above the Alps',
    'FR',
    [44.9, 6.6],
    '2026-07-11T20:31:00',
    WIDE,
  ),
  photo(
    'coast',
    'The bay from above',
    'Cala Mitjana',
    'ES',
    [39.934, 3.972],
    '2026-07-12T12:02:00',
    SQUARE,
  ),
  photo(
    'lemons',
    'Lemons for lunch',
    'Ciutadella',
    'ES',
    [40.001, 3.837],
    '2026-07-13T13:15:00',
    WIDE,
  ),
  photo(
    'sailing',
    'Out with the boat',
    'Fornells',
    'ES',
    [40.055, 4.131],
    '2026-07-14T16:26:00',
    WIDE,
  ),
  photo('beach', 'The three of us', 'Son Bou', 'ES', [39.898, 4.074], '2026-07-15T20:47:00', WIDE),
  photo('friends', 'Jump!', 'Son Bou', 'ES', [39.898, 4.074], '2026-07-16T20:38:00', WIDE),
  photo('cat', 'She owns the wall', 'Binibeca', 'ES', [39.818, 4.239], '2026-07-17T19:58:00', WIDE),
  photo('market', 'Evening market', 'Mahón', 'ES', [39.889, 4.265], '2026-07-18T21:20:00', TALL),
  photo(
    'dunes',
    'Nothing but sand',
    'Merzouga',
    'MA',
    [31.08, -3.976],
    '2026-08-02T18:34:00',
    TALL,
  ),
  photo('lake', 'The lake', 'Lofthus', 'NO', [60.326, 6.659], '2026-08-12T10:40:00', WIDE),
  photo(
    'lake-evening',
    'Last light',
    'Lofthus',
    'NO',
    [60.326, 6.659],
    '2026-08-13T20:36:00',
    TALL,
  ),
  photo(
    'tent',
    'Under the stars',
    'Jotunheimen',
    'NO',
    [61.636, 8.312],
    '2026-08-15T23:48:00',
    TALL,
  ),
  photo(
    'pier',
    'Before breakfast',
    'Hallstatt',
    'AT',
    [47.562, 13.649],
    '2026-08-22T06:38:00',
    WIDE,
  ),
  photo(
    'hills',
    'The road to the farm',
    'Pienza',
    'IT',
    [43.077, 11.679],
    '2026-09-05T07:22:00',
    PANORAMA,
  ),
  photo('kite', 'Enough wind', 'De Panne', 'BE', [51.1, 2.588], '2026-09-19T19:14:00', WIDE),
  photo('autumn', 'October', 'Spa', 'BE', [50.492, 5.864], '2026-10-18T10:26:00', TALL, true),
  photo('cake', 'Seven candles', 'Ghent', 'BE', [51.054, 3.717], '2026-11-07T17:30:00', TALL),
  photo(
    'skyline',
    'The city after sunset',
    'New York',
    'US',
    [40.702, -73.996],
    '2026-11-27T17:02:00',
    PANORAMA,
  ),
  photo(
    'fireworks',
    'Happy New Year',
    'New York',
    'US',
    [40.702, -73.996],
    '2026-12-31T23:59:00',
    WIDE,
  ),
];

/**
 * Throws instead of returning undefined, so callers can use the record without a check and a
 * mistyped id shows up at once.
 */
export const photoById = (id: string): SamplePhoto => {
  const found = PHOTOS.find((each) => each.id === id);
  if (!found) throw new Error(`No sample photo "${id}"`);
  return found;
};

/**
 * Resolved against this module and not the working directory, so it holds wherever the program is
 * started. Converting the URL also undoes its escapes, such as %20 for a space in a folder's name.
 */
export const photoFile = (id: string): string =>
  fileURLToPath(new URL(`photos/${id}.jpg`, import.meta.url));
