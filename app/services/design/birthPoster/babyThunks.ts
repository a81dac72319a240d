/*
 * Keeps the babies' data in the editor state and carries it over to the single page of a birth
 * poster. Changing data, units or orientation touches the editor state alone; the page follows
 * when updateBirthPosterTexts or applyBirthPosterIllustration is dispatched. Both go through
 * changePage, which stores the page when it really differs. Without an open birth poster these
 * thunks do nothing.
 */
import isEqual from 'fast-deep-equal';
import type { BabyData, BabySide } from '../../../design/birthPoster/BabyData';
import {
  drawBabiesOnPage,
  scaleBabiesOnPage,
  writeBabiesOnPage,
} from '../../../design/birthPoster/babiesOnPage';
import { parseNumber } from '../../../design/birthPoster/readBabyTexts';
import type { PageRecord } from '../../../design/structure/record/DesignStructure';
import { formatNumber } from '../../../localisation/formatNumber';
import { cmToInches, inchesToCm, UnitType } from '../../../localisation/UnitType';
import { currentBirthPosterData, illustrationsSelector } from '../../../state/birthPoster';
import * as designStructure from '../../../state/designStructure';
import { setSpecializedState } from '../../../state/editor';
import { birthPosterOf } from '../../../state/editorSelectors';
import type { AppThunk } from '../../../state/types';

/** A birth poster has one page. */
const changePage =
  (change: (page: PageRecord) => PageRecord, store = designStructure.setData): AppThunk =>
  (dispatch, getState) => {
    const [page] = getState().designStructure.pages;
    const changed = page && change(page);
    // Compares by content, since the drawing functions may return a new object that says the same;
    // an equal page causes no dispatch. The list is replaced by this one page.
    if (changed && !isEqual(changed, page)) dispatch(store({ pages: [changed] }));
  };

/** Of the baby that is edited. */
export const updateBabyData =
  (patch: Partial<BabyData>): AppThunk =>
  (dispatch, getState) => {
    const poster = birthPosterOf(getState());
    if (!poster) return;
    const babyData = [...poster.babyData];
    // Works on a copy of the list, and merges the patch so that fields it doesn't name keep their
    // values.
    babyData[poster.selectedBaby] = { ...babyData[poster.selectedBaby], ...patch };
    dispatch(setSpecializedState({ babyData }));
  };

/**
 * Writes what is known of the babies on the poster, and draws them as long as they are. A template gets
 * all of it as it opens, which is no change of the customer's.
 */
export const updateBirthPosterTexts =
  (isTemplate = false): AppThunk =>
  (dispatch, getState) => {
    const poster = birthPosterOf(getState());
    if (!poster) return;
    const { babyData, is24hFormat } = poster;
    // Texts are written first, and the result of that is scaled, so both end up in one change of
    // the page.
    dispatch(
      changePage(
        (page) =>
          scaleBabiesOnPage(
            writeBabiesOnPage(page, babyData, is24hFormat, isTemplate ? [] : undefined),
            babyData,
          ),
        isTemplate ? designStructure.setSagaData : designStructure.setData,
      ),
    );
  };

/**
 * Converts a typed length and rounds it to one decimal: 50 cm are 19.685 inches and become 19.7.
 * What can't be read as a number gives undefined, and the caller then keeps the value it had.
 */
const convert = (length: BabyData['heightInCMs'], to: (length: number) => number) => {
  const number = parseNumber(length);
  return number === undefined ? undefined : formatNumber(Math.round(to(number) * 10) / 10);
};

const OUNCES_IN_POUND = 16;
const GRAMS_IN_OUNCE = 28.35;
/** A smaller number is one of kilograms, or of thousands with a gap, and stays as it was typed. */
const FEWEST_GRAMS = 100;

/**
 * Rounds to whole ounces before splitting, so that the rest stays below 16: 3620 g are 127.7
 * ounces, rounded to 128, which gives 8 pounds 0 and not 7 pounds 16. An empty result leaves the
 * weight fields as they are.
 */
function toPounds({ weightInGrams }: BabyData): BabyData {
  const grams = parseNumber(weightInGrams) ?? 0;
  if (grams < FEWEST_GRAMS) return {};
  const ounces = Math.round(grams / GRAMS_IN_OUNCE);
  return {
    weightInGrams: undefined,
    weightInPounds: String(Math.floor(ounces / OUNCES_IN_POUND)),
    weightInOunces: String(ounces % OUNCES_IN_POUND),
  };
}

/**
 * Missing ounces count as 0, but without pounds nothing is converted. The way back isn't exact:
 * 3500 g become 7 pounds 11, and these 123 ounces become 3487 g.
 */
function toGrams({ weightInPounds, weightInOunces }: BabyData): BabyData {
  const pounds = parseNumber(weightInPounds);
  if (pounds === undefined) return {};
  const ounces = pounds * OUNCES_IN_POUND + (parseNumber(weightInOunces) ?? 0);
  return {
    weightInGrams: String(Math.round(ounces * GRAMS_IN_OUNCE)),
    weightInPounds: undefined,
    weightInOunces: undefined,
  };
}

/** All babies get the units of the first. */
export const syncBabyUnits = (): AppThunk => (dispatch, getState) => {
  const babies = birthPosterOf(getState())?.babyData;
  const unitType = babies?.[0]?.unitType;
  if (!babies || unitType === undefined) return;
  // A baby that already has the unit is returned untouched, which spares it the rounding. For the
  // others the converted weight is spread after the baby, so that it overrides the old fields, and
  // those of the unit left behind are set to undefined.
  const babyData = babies.map((baby): BabyData => {
    if (baby.unitType === unitType) return baby;
    return unitType === UnitType.Metric
      ? {
          ...baby,
          ...toGrams(baby),
          unitType,
          heightInCMs: convert(baby.heightInInches, inchesToCm) ?? baby.heightInCMs,
          heightInInches: undefined,
        }
      : {
          ...baby,
          ...toPounds(baby),
          unitType,
          heightInInches: convert(baby.heightInCMs, cmToInches) ?? baby.heightInInches,
          heightInCMs: undefined,
        };
  });
  dispatch(setSpecializedState({ babyData }));
};

export const setBirthPosterBackgroundColor =
  (backgroundColor: string): AppThunk =>
  (dispatch, getState) => {
    const { pages } = getState().designStructure;
    if (pages.length === 0) return;
    dispatch(
      designStructure.setData({ pages: pages.map((page) => ({ ...page, backgroundColor })) }),
    );
  };

export const applyBirthPosterIllustration =
  (sketchKey: string | undefined): AppThunk =>
  (dispatch, getState) => {
    const state = getState();
    const poster = birthPosterOf(state);
    const illustration = illustrationsSelector(state)?.find(({ key }) => key === sketchKey);
    // An unknown key, or illustrations that aren't there yet, leave the drawing as it is.
    if (!poster || !illustration || !currentBirthPosterData(state)) return;
    dispatch(changePage((page) => drawBabiesOnPage(page, illustration, poster.orientations)));
  };

/** Of the baby that is edited. */
export const setBabyOrientation =
  (side: BabySide): AppThunk =>
  (dispatch, getState) => {
    const poster = birthPosterOf(getState());
    if (!poster) return;
    // Stores the side for the selected baby alone; the page shows it once an illustration is
    // applied again, as that reads the orientations.
    const orientations = [...poster.orientations];
    orientations[poster.selectedBaby] = side;
    dispatch(setSpecializedState({ orientations }));
  };
