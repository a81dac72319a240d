/*
 * Converts and limits the sides of a wall without holding any state. Typed text and shown lengths
 * are in centimetres or inches, while the limits of the design and the results of `limitSide` are
 * in millimetres, so a factor of 10 lies between the two. What `writeLength` writes must remain
 * readable for `readLength`, since a field shows the one and parses the other.
 */
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { formatNumber } from '../../localisation/formatNumber';
import { cmToInches, inchesToCm, UnitType, unitTypeString } from '../../localisation/UnitType';

export type Side = 'width' | 'height';
export type Dimensions = NonNullable<DesignStructure['dimensions']>;

/**
 * Starts at 1, because `CustomSizeInput` tests the error for truthiness and a 0 would pass as no
 * error.
 */
export enum CustomSizeError {
  TOO_BIG_HEIGHT = 1,
  TOO_SMALL_HEIGHT = 2,
  TOO_BIG_WIDTH = 3,
  TOO_SMALL_WIDTH = 4,
}

/**
 * Lets `limitSide` find the error by side; the `Record` makes the compiler ask for an entry for
 * each `Side`.
 */
const ERRORS: Record<Side, { tooBig: CustomSizeError; tooSmall: CustomSizeError }> = {
  width: { tooBig: CustomSizeError.TOO_BIG_WIDTH, tooSmall: CustomSizeError.TOO_SMALL_WIDTH },
  height: { tooBig: CustomSizeError.TOO_BIG_HEIGHT, tooSmall: CustomSizeError.TOO_SMALL_HEIGHT },
};

/**
 * 196.85 becomes 1968.5, then 1969, then 196.9.
 */
const toTenth = (value: number) => Math.round(value * 10) / 10;
/** Without a mark for thousands, which `readLength` would take for a decimal point. */
const write = (value: number) => formatNumber(value, { useGrouping: false });

/** Centimetres; nothing for what is no length. */
export function readLength(text: string, unit: UnitType): number | undefined {
  // "12,5" becomes "12.5", and the point at the end of "12." is dropped. `Number('')` would be 0,
  // so empty text is turned into NaN and counts as no length. Only the first comma is replaced:
  // "1,234,5" is not a number either.
  const value = Number(text.trim().replace(',', '.').replace(/\.$/, '') || Number.NaN);
  if (!Number.isFinite(value)) return undefined;
  return unit === UnitType.Imperial ? inchesToCm(value) : value;
}

/**
 * Inches are rounded to a tenth, as conversion gives long fractions; centimetres are passed on
 * unrounded.
 */
export const writeLength = (centimetres: number, unit: UnitType) =>
  write(unit === UnitType.Imperial ? toTenth(cmToInches(centimetres)) : centimetres);

export const writeMetres = (centimetres: number) => `${write(toTenth(centimetres / 100))} m`;

/** A side within what the shop makes, in millimetres, and what was wrong with it. */
export function limitSide(side: Side, centimetres: number, dimensions: Dimensions) {
  // The keys are built from the side, for example `max_width`. A missing limit becomes Infinity or
  // 0, which no positive length can break.
  const { [`max_${side}` as const]: most = Infinity, [`min_${side}` as const]: least = 0 } =
    dimensions;
  const length = 10 * centimetres;
  // Strict comparisons: a side exactly on its limit is accepted.
  if (length > most) return { length: most, error: ERRORS[side].tooBig };
  if (length < least) return { length: least, error: ERRORS[side].tooSmall };
  return { length };
}

/** "500 cm" for 5000 millimetres. */
export function describeLimit(millimetres: number, unit: UnitType) {
  // Rounded before the conversion too: 5000 mm are 500 cm, then 196.9 inches.
  const centimetres = toTenth(millimetres / 10);
  const shown = unit === UnitType.Imperial ? toTenth(cmToInches(centimetres)) : centimetres;
  return `${write(shown)} ${unitTypeString[unit]}`;
}
