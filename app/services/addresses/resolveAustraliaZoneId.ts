import { AU_ZONES } from './AU_ZONES';

/** The zone of a postcode within the chosen state; its first one when the postcode lies elsewhere. */
export function resolveAustraliaZoneId(zoneCode: string, zip: string): number | undefined {
  const zones = Object.values(AU_ZONES).filter(({ code }) => code === zoneCode);
  const digits = zip.trim();
  const number = /^\d*$/.test(digits) ? Number(digits) : Number.NaN;
  const zone = zones.find(({ minZip, maxZip }) => minZip <= number && number <= maxZip);
  return (zone ?? zones[0])?.id;
}
