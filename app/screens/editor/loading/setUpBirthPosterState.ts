/*
 * Derives the editor's birth poster state from the loaded design: number of babies, the side each
 * one faces, their data and the clock format. Both thunks read the store and do nothing for other
 * products, so the design and its edited type must be set first. Templates then get their texts
 * rewritten; saved posters keep theirs.
 */
import { BABY_IMAGE, type BabySide, isBaby } from '../../../design/birthPoster/BabyData';
import { buildBabyData } from '../../../design/birthPoster/buildBabyData';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { locale } from '../../../platform/locale';
import {
  BIRTH_POSTER_CATEGORY_ID,
  BIRTH_POSTER_SINGLE_BABY_CATEGORY_ID,
  BIRTH_POSTER_TRIPLET_BABY_CATEGORY_ID,
  BIRTH_POSTER_TWIN_BABY_CATEGORY_ID,
} from '../../../products/categoryIds';
import { ProductType } from '../../../products/ProductType';
import { updateBirthPosterTexts } from '../../../services/design/birthPoster/babyThunks';
import {
  loadBirthPosterDesigns,
  loadBirthPosterIllustrations,
} from '../../../services/design/birthPoster/birthPosterLists';
import { type BirthPosterState, setSpecializedState } from '../../../state/editor';
import { editedProductTypeSelector } from '../../../state/editorSelectors';
import type { AppThunk } from '../../../state/types';

const BABIES: Record<number, number | undefined> = {
  [BIRTH_POSTER_CATEGORY_ID]: 1,
  [BIRTH_POSTER_SINGLE_BABY_CATEGORY_ID]: 1,
  [BIRTH_POSTER_TWIN_BABY_CATEGORY_ID]: 2,
  [BIRTH_POSTER_TRIPLET_BABY_CATEGORY_ID]: 3,
};

/**
 * Without a category one baby is assumed, but a category outside the table gives 0.
 */
export const babiesForBirthPosterCategory = (categoryId: number | undefined) =>
  categoryId ? (BABIES[categoryId] ?? 0) : 1;

/** The category of all birth posters has those of twins, too. */
const countBabies = ({ pages, categoryId }: DesignStructure) =>
  pages[0]?.images.filter(isBaby).length || babiesForBirthPosterCategory(categoryId);

/** Where each baby of a birth poster looks. */
export const babyOrientationsFromDesign = (
  count: number,
  { pages }: Pick<DesignStructure, 'pages'>,
) =>
  Array.from({ length: count }, (_, baby): BabySide => {
    // Image names count from 1, the array from 0: baby 0 looks for the name ending in 1. A missing
    // image counts as facing left.
    const image = pages[0]?.images.find(({ name }) => name === `${BABY_IMAGE}${baby + 1}`);
    return image?.birthPosterData?.imageFacingRight ? 'right' : 'left';
  });

/** A poster that was made before keeps its clock, whatever this phone's is. */
function uses24HourClock({ pages }: DesignStructure) {
  const times = (pages[0]?.frameTextMap ?? [])
    .flatMap((text) => text?.birthPosterTextFields ?? [])
    .filter(({ key }) => key.startsWith('time_'));
  // One value with am or pm is enough for the 12-hour clock: "3:05 PM" gives false, "15:05" true.
  // The phone decides just where the poster has no time fields.
  return times.length > 0
    ? !times.some(({ value }) => /[ap]m/i.test(String(value)))
    : locale.uses24HourClock();
}

/**
 * A template is written in the customer's own way; a saved poster stays as it is. `before` is the poster
 * as it was when it got another number of babies.
 */
export const setUpBirthPosterState =
  (isTemplate: boolean, before?: BirthPosterState): AppThunk =>
  (dispatch, getState) => {
    if (editedProductTypeSelector(getState()) !== ProductType.BirthPoster) return;
    const { designStructure } = getState();
    const numberOfBabies = countBabies(designStructure);
    // Built for the new count from the design; what was typed takes precedence below.
    const babyData = buildBabyData(numberOfBabies, designStructure);
    const typed = before?.babyData ?? [];
    // Typed entries come first and the design fills the rest: one typed and three needed adds
    // entries 1 and 2. With three typed and one needed all three stay, so `babyData` can be longer
    // than `numberOfBabies`.
    dispatch(
      setSpecializedState({
        type: 'birthPosterState',
        is24hFormat:
          before?.is24hFormat ??
          (isTemplate ? locale.uses24HourClock() : uses24HourClock(designStructure)),
        numberOfBabies,
        orientations: babyOrientationsFromDesign(numberOfBabies, designStructure),
        babyData: [...typed, ...babyData.slice(typed.length)],
        selectedBaby: 0,
      }),
    );
    // Follows the dispatch above, so that the clock and babies are already in the state when the
    // texts are written.
    if (isTemplate) dispatch(updateBirthPosterTexts(true));
  };

/** What the trays of a birth poster offer. */
export const loadBirthPosterOffers = (): AppThunk => (dispatch, getState) => {
  if (editedProductTypeSelector(getState()) !== ProductType.BirthPoster) return;
  const { categoryId, encPublicDesignId } = getState().designStructure;
  dispatch(loadBirthPosterIllustrations());
  // The list of designs is asked for with the public id, so a design without one gets the
  // illustrations alone.
  if (encPublicDesignId) {
    dispatch(loadBirthPosterDesigns(categoryId ?? BIRTH_POSTER_CATEGORY_ID, encPublicDesignId));
  }
};
