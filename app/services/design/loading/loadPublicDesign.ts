import { convertPublicDesignPages } from '../../../design/formats/shortKey/convertPublicDesignPages';
import { shouldSplitPages } from '../../../design/formats/shortKey/spreadHalves';
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { isCalendarTypeId } from '../../../products/productTypePredicates';
import type { DraftState } from '../../../state/draft';
import { getProductPhotos } from '../../../state/productPhotos';
import type { AppThunk } from '../../../state/types';
import { getPublicDesign, type PublicDesign } from '../getPublicDesign';
import { replaceDesign } from '../saving/openStoredDesign';
import { isLatestLoad, setLastLoadUUID } from './latestLoad';
import { readCalendar } from './loadCalendar';
import { resetEditorSlices } from './resetEditorSlices';

type Id = number | string | null;

/** What the flow that leads to the editor already knows of the design to come. */
export type DesignStructureOptions = Partial<DesignStructure> & Record<string, unknown>;

interface PublicDesignToLoad {
  encPublicDesignId: string;
  categoryId?: number;
  quantity?: number;
  spotFinishId?: Id;
  trimId?: Id;
  additionalDesignStructureOptions?: DesignStructureOptions;
}

/** The customer's choice, if the design is made with it. */
const choose = (chosen: Id, offered: Id[] | undefined, own: Id | undefined) =>
  chosen != null && offered?.some((id) => Number(id) === Number(chosen)) ? chosen : own;

function chooseFinishes(design: PublicDesign, spotFinishId: Id, trimId: Id) {
  const isLetterFold = ['letterfold', 'letter_fold'].includes(design.foldingType ?? '');
  return {
    spotFinishId: choose(spotFinishId, design.spotFinishes, design.spotFinishId),
    trimId: isLetterFold ? design.trimId : choose(trimId, design.trims, design.trimId),
  };
}

/** Reads a template; nothing when another load has begun meanwhile. */
export const fetchPublicDesign =
  ({
    encPublicDesignId,
    categoryId,
    quantity,
    spotFinishId = null,
    trimId = null,
    additionalDesignStructureOptions: options = {},
  }: PublicDesignToLoad): AppThunk<Promise<Partial<DesignStructure> | undefined>> =>
  async (dispatch, getState) => {
    const load = setLastLoadUUID();
    const design = await getPublicDesign(encPublicDesignId, options.calendarStartDate);
    if (!isLatestLoad(load)) return undefined;
    // Who did not choose a month gets the template's.
    const calendarStartDate = options.calendarStartDate || design.calendarStartDate;

    const { productTypeId, productId, orientationId, foldingType, structure } = design;
    async function read() {
      if (isCalendarTypeId(productTypeId)) {
        const formatBase = {
          product_type_id: productTypeId,
          category_id: categoryId,
          public_design_id: design.encPublicDesignId,
          product_id: productId,
        };
        const calendar = { productTypeId, orientationId, calendarStartDate, isStored: false };
        const { photos: _samples, ...read } = await dispatch(
          readCalendar(structure, design.staticElements, formatBase, calendar),
        );
        return read;
      }
      const isSplit = shouldSplitPages(foldingType, productTypeId);
      const { pages } = convertPublicDesignPages(structure, isSplit);
      return { pages, format: null };
    }
    const content = await read();
    if (!isLatestLoad(load)) return undefined;
    return {
      ...content,
      // The next design of a kind offers the photos of the last one.
      photos: getProductPhotos(getState())(productTypeId),
      quantity,
      categoryId,
      encPublicDesignId: design.encPublicDesignId,
      productTypeId,
      productId,
      orientationId,
      foldingType,
      customerDesignId: null,
      spotFinishes: design.spotFinishes,
      trims: design.trims ?? [],
      ...chooseFinishes(design, spotFinishId, trimId),
      ...options,
      ...(calendarStartDate && { calendarStartDate }),
    };
  };

/** A draft that gets another template stays the shop's same design, also when its last save was answered meanwhile. */
function keepShopCopy(design: Partial<DesignStructure>, drafts: DraftState) {
  const { customerDesignId, encryptedDesignId, lastSavedToBackendAt } =
    drafts[design.draftId ?? '']?.designStructure ?? {};
  return customerDesignId
    ? { ...design, customerDesignId, encryptedDesignId, lastSavedToBackendAt }
    : design;
}

/** Opens a template in the editors. Rejects when it can't be had; they stay empty then. */
export const loadPublicDesign =
  (wanted: PublicDesignToLoad): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(resetEditorSlices());
    const design = await dispatch(fetchPublicDesign(wanted));
    if (design) dispatch(replaceDesign(keepShopCopy(design, getState().draft)));
  };
