/**
 * Names two units of length, labels them and converts between them without rounding: 10 inches are
 * 25.4 cm.
 */
export enum UnitType {
  Metric = 0,
  Imperial = 1,
}

export const unitTypeString: Record<UnitType, string> = {
  [UnitType.Metric]: 'cm',
  [UnitType.Imperial]: 'inch',
};

const CENTIMETRES_IN_INCH = 2.54;

export const cmToInches = (centimetres: number) => centimetres / CENTIMETRES_IN_INCH;
export const inchesToCm = (inches: number) => inches * CENTIMETRES_IN_INCH;
