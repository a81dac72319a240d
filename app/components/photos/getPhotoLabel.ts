import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { dateMmmmDdYyyy } from '../../localisation/formatLocalizedDate';

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** When it was taken is all that one can say of a photo. */
export function getPhotoLabel({ timestamp, caption }: SourcePhoto) {
  if (caption || !timestamp) return caption || undefined;
  const date = new Date(timestamp * 1000);
  const time = `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;
  return `${dateMmmmDdYyyy(date)} ${time}`;
}
