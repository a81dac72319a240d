import type { PhotoFacts } from './types';

const ORIENTATION = 0x0112;
const EXIF_DIRECTORY = 0x8769;
const GPS_DIRECTORY = 0x8825;
/** When it was taken; when it was digitised; when the file was last changed. */
const DATES = [0x9003, 0x9004, 0x0132];
const [LATITUDE_SIDE, LATITUDE, LONGITUDE_SIDE, LONGITUDE] = [1, 2, 3, 4];

const DATE = /^(\d{4}):(\d\d):(\d\d) (\d\d):(\d\d):(\d\d)/;

/**
 * What a camera notes in a photo: how to turn it, when and where it was taken. The data is the TIFF
 * part of an EXIF segment. What is missing or damaged is left out.
 */
export function readExif(data: DataView): { orientation: number } & PhotoFacts {
  const isLittleEndian = data.getUint16(0) === 0x4949;
  const short = (at: number) => data.getUint16(at, isLittleEndian);
  const long = (at: number) => data.getUint32(at, isLittleEndian);

  /** Where each tag's entry stands. */
  function readDirectory(at: number | undefined) {
    const entries = new Map<number, number>();
    if (!at) return entries;
    try {
      const count = short(at);
      for (let entry = at + 2; entry < at + 2 + count * 12; entry += 12) {
        entries.set(short(entry), entry);
      }
    } catch {}
    return entries;
  }
  const pointer = (entry?: number) => (entry === undefined ? undefined : long(entry + 8));

  function readText(entry?: number) {
    if (entry === undefined) return '';
    const length = long(entry + 4);
    const at = length > 4 ? long(entry + 8) : entry + 8;
    return String.fromCharCode(
      ...new Uint8Array(data.buffer, data.byteOffset + at, Math.min(length, 40)),
    );
  }

  /** Degrees, minutes and seconds as three fractions. */
  function readAngle(entry?: number) {
    const at = pointer(entry);
    if (at === undefined) return Number.NaN;
    const part = (index: number) => long(at + index * 8) / (long(at + index * 8 + 4) || 1);
    return part(0) + part(1) / 60 + part(2) / 3600;
  }

  const main = readDirectory(long(4));
  const details = readDirectory(pointer(main.get(EXIF_DIRECTORY)));
  const gps = readDirectory(pointer(main.get(GPS_DIRECTORY)));

  function readDate() {
    for (const tag of DATES) {
      const match = DATE.exec(readText(details.get(tag) ?? main.get(tag)));
      if (!match) continue;
      const [year = 0, month = 0, day, hour, minute, second] = match.slice(1).map(Number);
      // The clock where it was taken: a photo of the evening stays one, wherever it is looked at.
      const date = new Date(year, month - 1, day, hour, minute, second);
      if (year > 1900 && month > 0) return Math.floor(date.getTime() / 1000);
    }
    return undefined;
  }

  function readLocation() {
    const latitude = readAngle(gps.get(LATITUDE));
    const longitude = readAngle(gps.get(LONGITUDE));
    const isPlace = latitude <= 90 && longitude <= 180 && (latitude !== 0 || longitude !== 0);
    if (!isPlace) return undefined;
    return {
      latitude: readText(gps.get(LATITUDE_SIDE)).startsWith('S') ? -latitude : latitude,
      longitude: readText(gps.get(LONGITUDE_SIDE)).startsWith('W') ? -longitude : longitude,
    };
  }

  const quietly = <T>(read: () => T) => {
    try {
      return read();
    } catch {
      return undefined;
    }
  };
  const orientation = main.get(ORIENTATION);
  return {
    orientation: orientation === undefined ? 1 : short(orientation + 8),
    takenAt: quietly(readDate),
    location: quietly(readLocation),
  };
}
