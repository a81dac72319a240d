/*
 * Gathers the text fields of the first page and gives each baby, counted from 1, those whose keys
 * end in its number. A weight or length is first asked for its own unit; where it names none, the
 * unit stored with the drawing decides. That choice picks which fields readWeight and readLength
 * fill.
 */
import { UnitType } from '../../localisation/UnitType';
import type { DesignStructure } from '../structure/record/DesignStructure';
import { BABY_IMAGE, type BabyData } from './BabyData';
import {
  isInOunces,
  numbersIn,
  parseNumber,
  parseShortDate,
  parseTime,
  unitOfText,
} from './readBabyTexts';

function readWeight(text: string, unitType: UnitType): BabyData {
  const [first, second] = numbersIn(text);
  if (unitType === UnitType.Metric) {
    // "3.25 kg" becomes "3250". Without the word, or when the number is 0 or unreadable, the
    // number stays as it was typed.
    const kilograms = /\bkg\b/i.test(text) ? parseNumber(first) : undefined;
    return { weightInGrams: kilograms ? String(Math.round(kilograms * 1000)) : first };
  }
  // "8 OUNCES" fills only the ounces, while "7 POUNDS 5 OUNCES" fills both. A single number
  // without that word counts as pounds.
  return second === undefined && isInOunces(text)
    ? { weightInOunces: first }
    : { weightInPounds: first, weightInOunces: second };
}

function readLength(text: string, unitType: UnitType): BabyData {
  const [length] = numbersIn(text);
  return unitType === UnitType.Metric ? { heightInCMs: length } : { heightInInches: length };
}

/** What a birth poster says of its babies. Each text is in the units that it names itself. */
export function buildBabyData(
  numberOfBabies: number,
  { pages: [page] }: Pick<DesignStructure, 'pages'>,
): BabyData[] {
  const fields = (page?.frameTextMap ?? []).flatMap((text) => text?.birthPosterTextFields ?? []);
  const read = (key: string) => {
    const value = fields.find((field) => field.key === key)?.value;
    return value == null ? undefined : String(value);
  };
  return Array.from({ length: numberOfBabies }, (_, index) => {
    const number = index + 1;
    const image = page?.images.find(({ name }) => name === `${BABY_IMAGE}${number}`);
    // A baby without an image of its own takes the unit of the page's first image.
    const { unit } = (image ?? page?.images[0])?.birthPosterData ?? {};
    const unitOfDrawing = unit === 'i' ? UnitType.Imperial : UnitType.Metric;
    const [weight, length] = [read(`weight_${number}`) ?? '', read(`length_${number}`) ?? ''];
    const [unitOfWeight, unitOfLength] = [unitOfText(weight), unitOfText(length)];
    // The weight's unit wins over the length's, so a baby in pounds and centimetres is Imperial
    // yet has heightInCMs.
    return {
      name: read(`name_${number}`),
      dateOfBirth: parseShortDate(read(`date_${number}`)),
      timeOfBirth: parseTime(read(`time_${number}`)),
      unitType: unitOfWeight ?? unitOfLength ?? unitOfDrawing,
      ...readWeight(weight, unitOfWeight ?? unitOfDrawing),
      ...readLength(length, unitOfLength ?? unitOfDrawing),
    };
  });
}
