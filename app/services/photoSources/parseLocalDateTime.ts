const DATE_TIME = /^(\d{4})-(\d{2})-(\d{2})T(\d{2}):(\d{2}):(\d{2})/;

/**
 * Seconds since the epoch of a date and time that are taken for this device's own, whatever zone the
 * text names: a photo of the evening stays one.
 */
export function parseLocalDateTime(text?: string | null) {
  const [, ...fields] = DATE_TIME.exec(text ?? '') ?? [];
  if (fields.length === 0) return null;
  const [year, month, day, hour, minute, second] = fields.map(Number) as [
    number,
    number,
    number,
    number,
    number,
    number,
  ];
  return new Date(year, month - 1, day, hour, minute, second).getTime() / 1000;
}
