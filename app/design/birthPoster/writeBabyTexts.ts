import { formatShortDate } from '../../localisation/formatShortDate';
import { tr } from '../../localisation/tr';
import { UnitType } from '../../localisation/UnitType';
import type { BabyData } from './BabyData';

const isSet = <T>(value: T): value is NonNullable<T> => value !== undefined && value !== null;
const isReadable = (date: Date) => !Number.isNaN(date.getTime());
const twoDigits = (value: number) => String(value).padStart(2, '0');

export function formatTime(date: Date, is24h: boolean) {
  const [hours, minutes] = [date.getHours(), twoDigits(date.getMinutes())];
  if (is24h) return `${twoDigits(hours)}:${minutes}`;
  return `${hours % 12 || 12}:${minutes} ${hours < 12 ? 'AM' : 'PM'}`;
}

export const generateDateOfBirthText = ({ dateOfBirth = new Date() }: BabyData) =>
  isReadable(dateOfBirth) ? formatShortDate(dateOfBirth) : undefined;

export const generateTimeOfBirthText = ({ timeOfBirth = new Date() }: BabyData, is24h: boolean) =>
  isReadable(timeOfBirth) ? formatTime(timeOfBirth, is24h) : undefined;

export function generateWeightText(baby: BabyData) {
  const { unitType, weightInGrams, weightInPounds, weightInOunces } = baby;
  if (unitType !== UnitType.Imperial) {
    return isSet(weightInGrams) ? tr('weight_in_grams', { weight: weightInGrams }) : undefined;
  }
  return [
    isSet(weightInPounds) && tr('weight_in_pounds', { weight: weightInPounds }),
    isSet(weightInOunces) && tr('weight_in_ounces', { weight: weightInOunces }),
  ]
    .filter(Boolean)
    .join(' ');
}

export function generateHeightText({ unitType, heightInCMs, heightInInches }: BabyData) {
  if (unitType === UnitType.Imperial) {
    return isSet(heightInInches) ? tr('height_in_inches', { height: heightInInches }) : undefined;
  }
  return isSet(heightInCMs) ? tr('height_in_cms', { height: heightInCMs }) : undefined;
}

/** What stands in place of a template's "{{ name_1 }}"; nothing when that is not known. */
export function birthPosterFieldText(babies: readonly BabyData[], key: string, is24h: boolean) {
  const parts = key.split('_');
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
