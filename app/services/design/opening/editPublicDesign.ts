/*
 * Leads the customer from a template, or from a draft made of it, to the screen where the design
 * goes on. `editPublicDesignWithDraftCheck` looks for such a draft and lets the customer choose.
 * Starting anew runs `editPublicDesignFromScratch`, which picks a route by category and product
 * type; going on runs `editDesignStructure`, which puts the draft into the store and opens its
 * editor. Both clear shared state first: the one the chosen photos and the product, the other the
 * editor's state and any load under way.
 */
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { getDesignProductTypeId } from '../../../design/structure/record/getDesignProductTypeId';
import { tr } from '../../../localisation/tr';
import { NavigationService } from '../../../navigation/NavigationService';
import { BMAlert } from '../../../platform/alert';
import { isBirthPosterCategoryId } from '../../../products/categoryIds';
import { ProductType } from '../../../products/ProductType';
import {
  isAcrylicPrintTypeId,
  isApparelOrLaterTypeId,
  isCanvasTypeId,
  isMetallicPrintTypeId,
  isMugTypeId,
  isWallCalendarTypeId,
  productTypeFromTypeId,
} from '../../../products/productTypePredicates';
import { isDesignInCart } from '../../../state/designStructureSelectors';
import type { DraftRecord } from '../../../state/draft';
import { resetEditorState } from '../../../state/editor';
import { actionGlobalSetData } from '../../../state/global';
import type { AppThunk, RootState } from '../../../state/types';
import { getNewestDraftDesign } from '../../../state/uploadSelectors';
import { describeFailure } from '../../api/describeFailure';
import { setLastLoadUUID } from '../loading/latestLoad';
import { loadCalendarOffers } from '../loading/loadCalendarOffers';
import type { DesignStructureOptions } from '../loading/loadPublicDesign';
import { designOfDraft } from '../saving/drafts';
import { openStoredDesign } from '../saving/openStoredDesign';
import { editorOf } from './editorOf';
import { openCanvasEditor, openMugEditor } from './openLaidOutEditor';
import {
  findPublicDesignMugFormat,
  findPublicDesignPaperFormat,
  requireFormat,
} from './paperFormatOfDesign';
import {
  clearSelectedPhotos,
  goToFlipbookCreator,
  openPhotoSelection,
  startPublicDesignWithPhotoSelection,
} from './photoSelection';
import { loadMugLayouts, loadWallArtLayouts } from './storedLayouts';

type Id = number | string | null;

/** The newest draft that the customer has made from a template. */
export function findDraftOfPublicDesign(
  encPublicDesignId: string,
  { draft, cart }: Pick<RootState, 'draft' | 'cart'>,
  excludeDesignsInCart = true,
): DesignStructure | null {
  // Drafts without a design or without a template id never match, not even each other. Designs in
  // the cart are passed over unless the caller asks for them.
  const drafts = Object.values(draft).filter((record): record is DraftRecord => {
    const design = designOfDraft(record);
    if (!design?.encPublicDesignId || design.encPublicDesignId !== encPublicDesignId) return false;
    return !(excludeDesignsInCart && isDesignInCart(design.customerDesignId, cart.carts));
  });
  return getNewestDraftDesign(drafts);
}

interface PublicDesignToEdit {
  /**
   * Compared with the `encPublicDesignId` of drafts, so it has to be that form of the id for a
   * draft to be found.
   */
  publicDesignId: string;
  productTypeId?: number;
  categoryId?: number;
  quantity?: number;
  spotFinishId?: Id;
  trimId?: Id;
  /** The customer chooses photos first. */
  addMorePhotosMode?: boolean;
  /**
   * Like `designName`, this reaches just the general editor; the routes for other products leave
   * it out.
   */
  extraParams?: DesignStructure['extraParams'];
  bindings?: DesignStructure['bindings'];
  posterBindingProductId?: number | null;
  designName?: string;
}

interface PublicDesignFromScratch extends PublicDesignToEdit {
  /**
   * Used for flipbooks alone; canvas prints and mugs look up their format by the template.
   */
  paperFormatId?: number | null;
  shouldBeginCheckout?: boolean;
  additionalDesignStructureOptions?: DesignStructureOptions;
}

/** Begins a design from a template, in the way that its product needs. Rejects when it can't. */
export const editPublicDesignFromScratch =
  ({
    productTypeId,
    paperFormatId,
    addMorePhotosMode,
    extraParams,
    designName,
    spotFinishId = null,
    trimId = null,
    shouldBeginCheckout = false,
    additionalDesignStructureOptions = {},
    ...given
  }: PublicDesignFromScratch): AppThunk<Promise<void>> =>
  async (dispatch) => {
    // Cleared before any route is taken, so that photos chosen for an earlier design don't get
    // into this one.
    dispatch(clearSelectedPhotos());
    dispatch(actionGlobalSetData({ product: null }));

    const { publicDesignId } = given;
    const options = { shouldBeginCheckout, additionalDesignStructureOptions };
    // Lacks what was taken out of the parameters above, such as `productTypeId` and
    // `paperFormatId`; a route that needs one of them has to add it again.
    const design = { ...given, ...options, spotFinishId, trimId };
    const start = { ...options, addMorePhotosMode };
    // `params` come after `design` and win over it, but the edited type is set last and can't be
    // replaced.
    const openEditor = (editedDesignType: ProductType | undefined, params = {}) =>
      dispatch(
        openPhotoSelection(
          editorOf(editedDesignType),
          { ...design, ...params, editedDesignType, hideTextPrintFrameIssues: true },
          addMorePhotosMode,
        ),
      );
    // The category decides before the product type is looked at, so a birth poster goes to its own
    // editor whatever type was given.
    if (isBirthPosterCategoryId(design.categoryId)) return openEditor(ProductType.BirthPoster);

    // A link may not name the type; the editor then goes by the template's.
    const productType = productTypeId ? productTypeFromTypeId(productTypeId) : undefined;
    const openTemplate = () => openEditor(productType, { extraParams, designName });
    switch (productType) {
      case ProductType.Calendar:
        // The type id is added here because `design` no longer holds it.
        NavigationService.navigate('SelectCalendarStart', { ...design, productTypeId });
        return;
      case ProductType.Flipbook:
        dispatch(
          goToFlipbookCreator({
            productTypeId: productTypeId as number,
            paperFormatId,
            shouldBeginCheckout,
            additionalDesignStructureOptions,
          }),
        );
        return;
      case ProductType.FamilyPlanner:
        dispatch(startPublicDesignWithPhotoSelection(design));
        return;
      case ProductType.Canva: {
        // The product id comes from the format that is found for the template, not from the
        // caller.
        const format = requireFormat(
          await findPublicDesignPaperFormat(publicDesignId, productType),
        );
        return dispatch(openCanvasEditor({ productId: format.productId, ...start }));
      }
      case ProductType.Mug: {
        // Mugs that come in variants are in no list of formats.
        if (isApparelOrLaterTypeId(productTypeId)) return openTemplate();
        const format = requireFormat(await findPublicDesignMugFormat(publicDesignId));
        // The type id of the format is used rather than the one given, so the editor opens for the
        // very mug that was found.
        const { productId, productTypeId: mugTypeId } = format;
        return dispatch(openMugEditor({ productId, productTypeId: mugTypeId, ...start }));
      }
      // Also the way for a missing type id: `productType` is then undefined and matches no case.
      default:
        return openTemplate();
    }
  };

/** Opens a design as it is, such as a draft, in the editor. */
export const editDesignStructure =
  (design: DesignStructure, quantity: number | undefined): AppThunk =>
  (dispatch) => {
    const id = getDesignProductTypeId(design);
    const { calendarStartDate } = design;
    // What the editor held of the design before has to go before this one is put in.
    dispatch(resetEditorState());
    setLastLoadUUID(); // or a template that is still on its way would take its place
    dispatch(openStoredDesign(design, { quantity, skipGetStarted: true }));

    // What comes while the editor opens, which can do without.
    dispatch(loadCalendarOffers()).catch(() => {});
    // Canvas, metallic and acrylic prints share one set of layouts.
    const isPrint = isCanvasTypeId(id) || isMetallicPrintTypeId(id) || isAcrylicPrintTypeId(id);
    if (isPrint) dispatch(loadWallArtLayouts()).catch(() => {});
    if (isMugTypeId(id)) dispatch(loadMugLayouts()).catch(() => {});
    const editedDesignType = productTypeFromTypeId(id);
    // Nothing above is awaited, so the editor opens at once. Wall calendars pass on their start
    // date, other products get no such option.
    NavigationService.navigate(editorOf(editedDesignType), {
      editedDesignType,
      ...(isWallCalendarTypeId(id) && { additionalDesignStructureOptions: { calendarStartDate } }),
    });
  };

/** Begins a design from a template, or goes on with the one that the customer began before. */
export const editPublicDesignWithDraftCheck =
  ({
    asksAboutDraft = true,
    ...design
  }: PublicDesignToEdit & { asksAboutDraft?: boolean }): AppThunk =>
  (dispatch, getState) => {
    // Serves both the case without a draft and the button of the question. The start is
    // asynchronous, so its failures are caught here and shown.
    const startAnew = () => {
      dispatch(editPublicDesignFromScratch(design)).catch((failure: unknown) =>
        BMAlert(describeFailure(failure)),
      );
    };
    // With `asksAboutDraft` false the drafts aren't searched, and the design begins anew without a
    // question.
    const draft = asksAboutDraft && findDraftOfPublicDesign(design.publicDesignId, getState());
    if (!draft) return startAnew();
    // Nothing is opened or reset until the customer presses one of the two buttons.
    BMAlert(
      tr('view_design_family.edit_draft_confirmation.title'),
      tr('view_design_family.edit_draft_confirmation.description'),
      [
        {
          text: tr('view_design_family.edit_draft_confirmation.start_new_one'),
          onPress: startAnew,
        },
        {
          text: tr('view_design_family.edit_draft_confirmation.contunue_with_draft'),
          // Opens the draft that was found before the question, in the quantity asked for now.
          onPress: () => dispatch(editDesignStructure(draft, design.quantity)),
        },
      ],
    );
  };
