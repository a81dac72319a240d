import { UnitType } from '../../localisation/UnitType';
import type { DesignImage } from '../structure/record/DesignStructure';

/** As the shop wrote it, or as it was typed. */
type Typed = number | string;

/**
 * One baby of a birth poster. Of its measures, those in its own units count, and those in the others
 * where it has none.
 */
export interface BabyData {
  name?: string;
  /** An invalid date stands for a text that could not be read: the poster keeps that text. */
  dateOfBirth?: Date;
  timeOfBirth?: Date;
  unitType?: UnitType;
  weightInGrams?: Typed;
  heightInCMs?: Typed;
  weightInPounds?: Typed;
  weightInOunces?: Typed;
  heightInInches?: Typed;
}

export const isLengthInInches = ({ unitType, heightInCMs, heightInInches }: BabyData) =>
  heightInInches !== undefined && (unitType === UnitType.Imperial || heightInCMs === undefined);

export type BabySide = 'left' | 'right';

export const BABY_IMAGE = 'birthPosterBaby_';

export const isBaby = (image: DesignImage | null | undefined) =>
  !!image?.name?.startsWith(BABY_IMAGE);
