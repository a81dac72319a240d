/*
 * Writes a baby's date, time, weight and length as poster text. birthPosterFieldText takes a key
 * apart into a kind and a baby's number, then calls the generator for that kind. Throughout,
 * undefined means that there is no text to give, while an empty string is a text of its own, so
 * the two must not be merged.
 */
import { formatShortDate } from '../../localisation/formatShortDate';
import { tr } from '../../localisation/tr';
import { UnitType } from '../../localisation/UnitType';
import { type BabyData, isLengthInInches } from './BabyData';

const isReadable = (date: Date) => !Number.isNaN(date.getTime());
const twoDigits = (value: number) => String(value).padStart(2, '0');

export function formatTime(date: Date, is24h: boolean) {
  const [hours, minutes] = [date.getHours(), twoDigits(date.getMinutes())];
  if (is24h) return `${twoDigits(hours)}:${minutes}`;
  // Hours 0 and 12 are both written as 12: 0:05 gives "12:05 AM", 15:05 gives "3:05 PM".
  return `${hours % 12 || 12}:${minutes} ${hours < 12 ? 'AM' : 'PM'}`;
}

/**
 * The default stands in for undefined only: a missing date is written as today, an unreadable one
 * gives no text.
 */
export const generateDateOfBirthText = ({ dateOfBirth = new Date() }: BabyData) =>
  isReadable(dateOfBirth) ? formatShortDate(dateOfBirth) : undefined;

export const generateTimeOfBirthText = ({ timeOfBirth = new Date() }: BabyData, is24h: boolean) =>
  isReadable(timeOfBirth) ? formatTime(timeOfBirth, is24h) : undefined;

/** No text where nothing was said, an empty one where that was taken back. */
function inWords(value: BabyData['heightInCMs'], write: (value: number | string) => string) {
  return value === undefined || value === '' ? value : write(value);
}

export function generateWeightText(baby: BabyData) {
  const { unitType, weightInGrams, weightInPounds, weightInOunces } = baby;
  const grams = inWords(weightInGrams, (weight) => tr('weight_in_grams', { weight }));
  const parts = [
    inWords(weightInPounds, (weight) => tr('weight_in_pounds', { weight })),
    inWords(weightInOunces, (weight) => tr('weight_in_ounces', { weight })),
  ].filter((part) => part !== undefined);
  // Undefined parts are gone by now, and empty ones go here. Pounds of "" without ounces thus give
  // "", but neither of them gives undefined, which lets the next line fall back.
  const pounds = parts.length > 0 ? parts.filter(Boolean).join(' ') : undefined;
  // The other unit's text serves only when the preferred one is undefined; an empty text is kept.
  return unitType === UnitType.Imperial ? (pounds ?? grams) : (grams ?? pounds);
}

export const generateHeightText = (baby: BabyData) =>
  isLengthInInches(baby)
    ? inWords(baby.heightInInches, (height) => tr('height_in_inches', { height }))
    : inWords(baby.heightInCMs, (height) => tr('height_in_cms', { height }));

/** What stands in place of a template's "{{ name_1 }}"; nothing when that is not known. */
export function birthPosterFieldText(babies: readonly BabyData[], key: string, is24h: boolean) {
  const parts = key.split('_');
  // "weight_2" leads to index 1. A key that doesn't end in a number gives NaN, which finds no
  // baby.
  const baby = babies[Number(parts.at(-1)) - 1];
  if (!baby) return undefined;
  switch (parts[0]) {
    case 'name':
      return baby.name;
    case 'date':
      return generateDateOfBirthText(baby);
    case 'time':
      return generateTimeOfBirthText(baby, is24h);
    case 'weight':
      return generateWeightText(baby);
    case 'length':
      return generateHeightText(baby);
    default:
      return undefined;
  }
}
