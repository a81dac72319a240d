import { tr } from '../../localisation/tr';
import { UnitType } from '../../localisation/UnitType';
import type { DesignStructure } from '../structure/record/DesignStructure';
import { BABY_IMAGE, type BabyData } from './BabyData';
import { parseNumber, parseShortDate, parseTime } from './readBabyTexts';

function readMeasures(weight: string, length: string, unitType: UnitType): BabyData {
  if (unitType === UnitType.Metric) {
    return { weightInGrams: parseNumber(weight), heightInCMs: parseNumber(length) };
  }
  const [first, , third] = weight.split(' ').map(parseNumber);
  const isOunces = first !== undefined && weight === tr('weight_in_ounces', { weight: first });
  return {
    weightInPounds: isOunces ? undefined : first,
    weightInOunces: isOunces ? first : third,
    heightInInches: parseNumber(length),
  };
}

/** What a birth poster says of its babies. */
export function buildBabyData(
  numberOfBabies: number,
  { pages: [page] }: Pick<DesignStructure, 'pages'>,
): BabyData[] {
  const fields = (page?.frameTextMap ?? []).flatMap((text) => text?.birthPosterTextFields ?? []);
  const read = (key: string) => String(fields.find((field) => field.key === key)?.value ?? '');
  return Array.from({ length: numberOfBabies }, (_, index) => {
    const number = index + 1;
    const image = page?.images.find(({ name }) => name === `${BABY_IMAGE}${number}`);
    const { unit } = (image ?? page?.images[0])?.birthPosterData ?? {};
    const unitType = unit === 'i' ? UnitType.Imperial : UnitType.Metric;
    return {
      name: read(`name_${number}`),
      dateOfBirth: parseShortDate(read(`date_${number}`)),
      timeOfBirth: parseTime(read(`time_${number}`)),
      unitType,
      ...readMeasures(read(`weight_${number}`), read(`length_${number}`), unitType),
    };
  });
}
