import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { dateMmmmDdYyyy } from '../../localisation/formatLocalizedDate';
import { getCountry, getLocale } from '../../localisation/locale';

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Photos of one day stand together, and names of months take their time. */
let latest = { day: '', text: '' };

function writeDay(date: Date) {
  const day = `${getCountry()} ${getLocale()} ${date.toDateString()}`;
  if (latest.day !== day) latest = { day, text: dateMmmmDdYyyy(date) };
  return latest.text;
}

/** When it was taken is all that one can say of a photo. */
export function getPhotoLabel({ timestamp, caption }: SourcePhoto) {
  if (caption || !timestamp) return caption || undefined;
  const date = new Date(timestamp * 1000);
  return `${writeDay(date)} ${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;
}
