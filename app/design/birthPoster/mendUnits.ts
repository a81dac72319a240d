import { tr } from '../../localisation/tr';
import { UnitType } from '../../localisation/UnitType';
import type { PageRecord } from '../structure/record/DesignStructure';
import { type BabyData, isBaby } from './BabyData';
import { changeFields, scaleBabiesOnPage } from './babiesOnPage';
import { buildBabyData } from './buildBabyData';
import { parseNumber } from './readBabyTexts';
import { generateHeightText } from './writeBabyTexts';

// No newborn is heavier or longer than the first two, none lighter or shorter than the others.
const POUNDS = 30;
const INCHES = 30;
const GRAMS = 100;
const CENTIMETRES = 22;

type Typed = BabyData['heightInCMs'];
const isAbove = (typed: Typed, limit: number) => (parseNumber(typed) ?? 0) > limit;
const isBelow = (typed: Typed, limit: number) => (parseNumber(typed) || limit) < limit;

function mendLength({ heightInCMs, heightInInches }: BabyData): BabyData {
  if (isAbove(heightInInches, INCHES)) {
    return { unitType: UnitType.Metric, heightInCMs: heightInInches };
  }
  return isBelow(heightInCMs, CENTIMETRES)
    ? { unitType: UnitType.Imperial, heightInInches: heightInCMs }
    : {};
}

function mendWeight({ weightInGrams, weightInPounds, heightInCMs }: BabyData) {
  if (isAbove(weightInPounds, POUNDS)) return tr('weight_in_grams', { weight: weightInPounds! });
  if (!isBelow(weightInGrams, GRAMS)) return undefined;
  if (isBelow(heightInCMs, CENTIMETRES)) return tr('weight_in_pounds', { weight: weightInGrams! });
  // "3.250" lost its last digit. Of "3.000" nothing is left to tell it by.
  const weight = Math.round(parseNumber(weightInGrams)! * 1000);
  return weight % 1000 > 0 ? tr('weight_in_grams', { weight }) : undefined;
}

/**
 * Posters saved until January 2027 can say "3240 POUNDS" and show a baby of 50 inches: their numbers
 * were read in other units than they were typed in. What no baby can be gets its own units back. This
 * can go when no such poster is ordered again.
 */
export function mendUnitsOnPage(page: PageRecord): PageRecord {
  const babies = buildBabyData((page.images ?? []).filter(isBaby).length, { pages: [page] });
  const lengths = babies.map(mendLength);
  const texts: Record<string, string | undefined> = {};
  for (const [index, baby] of babies.entries()) {
    texts[`weight_${index + 1}`] = mendWeight(baby);
    texts[`length_${index + 1}`] = generateHeightText(lengths[index]!);
  }
  if (!Object.values(texts).some(Boolean)) return page;
  return scaleBabiesOnPage(
    changeFields(page, (key, value) => texts[key] ?? value),
    lengths,
  );
}
